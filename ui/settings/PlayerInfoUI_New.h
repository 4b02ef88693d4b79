#pragma once

#include "framework/BaseUIForm.h"

namespace ui {

// The player's profile: who he is, and what he can set. The publisher's and the maker's builds
// offer different things.
class PlayerInfoUI_New : public framework::BaseUIForm {
 public:
    PlayerInfoUI_New() : BaseUIForm(framework::UIType::PopUp()) {}
    void OnCreate() override;
    void OnOpen() override;

 private:
    void ShowPlayer();
    void ShowExperience();
    void ShowSettings();
    void OnToggleControlMode(bool isRight);
    void OnToggleCameraMode(bool follows);
};

}  // namespace ui
