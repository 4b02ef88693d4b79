#pragma once

#include "engine/core/Routine.h"
#include "framework/BaseUIForm.h"
#include "player/Records.h"

namespace ui {

// The next star of the player's own unit: what it brings, and what it needs.
class RoleStarUpUI : public framework::BaseUIForm {
 public:
    RoleStarUpUI() : BaseUIForm(framework::UIType::PopUp()) {}
    void OnCreate() override;

 private:
    void Show();
    void ShowFigures(const player::HeroData& now, const player::HeroData* next);
    void ShowSkillChange(const player::HeroData& now, const player::HeroData* next);
    void ShowNeeds();
    engine::Routine StarUp();
};

}  // namespace ui
