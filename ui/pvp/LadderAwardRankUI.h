#pragma once

#include <vector>

#include "config/tables/CfgMgr.h"
#include "framework/BaseUIForm.h"

namespace Config {
class ladder_achievement_Record;
}

namespace ui {

// What the ladder brings: once for each height that the player has reached, and every day for the
// place that he holds.
class LadderAwardRankUI : public framework::BaseUIForm {
 public:
    LadderAwardRankUI() : BaseUIForm(framework::UIType::PopUp()) {}
    void OnCreate() override;
    void OnOpen() override;

 private:
    void ShowAwards();
    void ShowOwnBand();
    void FillAchievement(engine::Ref<engine::Node> row, int index);
    void FillBand(engine::Ref<engine::Node> row, int index);
    engine::Routine Claim(int index);

    std::vector<config::RecordRef<Config::ladder_achievement_Record>> _achievements;
};

}  // namespace ui
