#pragma once

#include <vector>

#include "framework/BaseUIForm.h"

namespace Msg {
class RankProgressInfo;
}

namespace ui {

// The milestones of a ranking: when somebody reaches one first, there is an award for everybody.
class RanklistAwardUI : public framework::BaseUIForm {
 public:
    RanklistAwardUI() : BaseUIForm(framework::UIType::PopUp()) {}
    void SetBoard(int32_t type);  // Msg::TRankingType
    void OnCreate() override;

 private:
    void ShowMilestones();
    void FillMilestone(engine::Ref<engine::Node> row, int index);
    // None: nobody has reached it.
    const Msg::RankProgressInfo* ProgressOf(int32_t milestone) const;
    engine::Routine Claim(int index);
    void TapFirst(int index);

    int32_t _type = 0;
    std::vector<int32_t> _milestones;  // ids of rank_node
};

}  // namespace ui
