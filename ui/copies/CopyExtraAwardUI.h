#pragma once

#include <vector>

#include "engine/core/Routine.h"
#include "framework/BaseUIForm.h"
#include "player/parts/Milestones.h"

namespace ui {

// The next milestones of the campaign or the tower, and the award for each. Rows that are taken
// stay until the whole page is; then the next ones come.
class CopyExtraAwardUI : public framework::BaseUIForm {
 public:
    CopyExtraAwardUI() : BaseUIForm(framework::UIType::PopUp()) {}
    // Without this call it shows those of the campaign.
    void SetType(player::ExtraAwardType type);

    // The button for what this stage brings, scrolled into sight; 0 is any. None while nothing
    // waits.
    engine::Ref<engine::Node> ReadyButton(int32_t stage);

    void OnCreate() override;
    void OnOpen() override;

 private:
    void ShowMilestones();
    void FillRow(engine::Ref<engine::Node> row, int index);
    engine::Routine Take(int index);
    bool IsPageTaken() const;

    player::ExtraAwardType _type = player::ExtraAwardType::copy_extra_award;
    std::vector<int32_t> _page;  // ids
};

}  // namespace ui
