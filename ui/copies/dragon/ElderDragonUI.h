#pragma once

#include "engine/core/Routine.h"
#include "framework/BaseUIForm.h"

namespace Config {
class monsters_Record;
}
namespace Msg {
class LootObject;
}

namespace ui {

// This week's dragon: what it can do and guards, who has hunted it best, and the way to it. Open it
// by HuntingBoss::RequestHuntingInfo, which brings all that it shows.
class ElderDragonUI : public framework::BaseUIForm {
 public:
    ElderDragonUI() : BaseUIForm(framework::UIType::PopUp()) {}
    void OnCreate() override;
    void OnOpen() override;

 private:
    void ShowDragon();
    void ShowSkills(const Config::monsters_Record& dragon);
    void ShowHunters();
    void ShowAttempts();
    static std::vector<Msg::LootObject> Awards();

    engine::Routine OpenRanking();
    void Hunt();
};

}  // namespace ui
