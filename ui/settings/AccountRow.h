#pragma once

#include "engine/core/Routine.h"
#include "framework/FormPart.h"

namespace ui {

// The channel's account, by which the player is found on every phone; not there in builds without
// accounts. Template "UIForm/Settings/Account".
class AccountRow : public framework::FormPart {
 public:
    void OnCreate() override;

 private:
    void ShowAccount();
    void LogIn();
    engine::Routine OnLoginResult(bool success);
    void LogOut();
};

}  // namespace ui
