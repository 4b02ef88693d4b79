#pragma once

#include "framework/BaseUIForm.h"

namespace ui {

// What holds for the device, its language and the account.
class OptionsUI : public framework::BaseUIForm {
 public:
    OptionsUI() : BaseUIForm(framework::UIType::PopUp()) {}
    void OnCreate() override;

 private:
    void OnBtnLanguage();
};

}  // namespace ui
