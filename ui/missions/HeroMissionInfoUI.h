#pragma once

#include "framework/BaseUIForm.h"
#include "player/Records.h"

namespace ui {

// An errand that somebody is on: who went, what was wanted, and when they are back.
class HeroMissionInfoUI : public framework::BaseUIForm {
 public:
    HeroMissionInfoUI() : BaseUIForm(framework::UIType::PopUp()) {}
    void SetData(player::Kept<Msg::HeroMission> mission);

    void OnCreate() override;
    void OnUpdate() override;

 private:
    void ShowErrand();

    player::Kept<Msg::HeroMission> _mission;
    int64_t _shownLeft = -1;
};

}  // namespace ui
