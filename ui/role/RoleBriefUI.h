#pragma once

#include "framework/BaseUIForm.h"

namespace ui {

// The player's own unit, large and alive.
class RoleBriefUI : public framework::BaseUIForm {
 public:
    RoleBriefUI() : BaseUIForm(framework::UIType::PopUp()) {}
    void OnCreate() override;

 private:
    void Show();
};

}  // namespace ui
