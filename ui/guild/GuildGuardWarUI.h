#pragma once

#include "framework/BaseUIForm.h"

namespace ui {

// The gate of the guild's boss: how often the player may fight it today, and what it may drop.
class GuildGuardWarUI : public framework::BaseUIForm {
 public:
    GuildGuardWarUI() : BaseUIForm(framework::UIType::PopUp()) {}
    void OnCreate() override;

 private:
    void ShowBoss();
};

}  // namespace ui
