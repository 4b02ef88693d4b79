#pragma once

#include "engine/core/Routine.h"
#include "framework/BaseUIForm.h"
#include "player/Records.h"

namespace ui {

// The player tries armours on, and wears one that is his already.
class RoleChangeArmorUI : public framework::BaseUIForm {
 public:
    RoleChangeArmorUI() : BaseUIForm(framework::UIType::PopUp()) {}
    void OnCreate() override;
    void OnOpen() override;

 private:
    void Show();
    void ShowButton();
    void Browse(int step);
    engine::Routine Wear();

    player::HeroRef _roleHero;  // a copy, which tries them on
    int32_t _armorID = 1;
};

}  // namespace ui
