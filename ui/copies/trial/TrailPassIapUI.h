#pragma once

#include "framework/BaseUIForm.h"

namespace ui {

// What the trial's pass gives at once and in all, and its price.
class TrailPassIapUI : public framework::BaseUIForm {
 public:
    TrailPassIapUI() : BaseUIForm(framework::UIType::PopUp()) {}
    void OnCreate() override;

 private:
    void Show();
};

}  // namespace ui
