#pragma once

#include "framework/BaseUIForm.h"

namespace ui {

// The pack for beginners, on the publisher's builds: bought once, it gives something on three days.
class BeginnerUI : public framework::BaseUIForm {
 public:
    BeginnerUI() : BaseUIForm(framework::UIType::PopUp()) {}
    void OnCreate() override;

 private:
    void Show();
};

}  // namespace ui
