#pragma once

#include "framework/BaseUIForm.h"

namespace ui {

// Chips for the wheel, for diamonds.
class BuyChipUI : public framework::BaseUIForm {
 public:
    BuyChipUI() : BaseUIForm(framework::UIType::PopUp()) {}
    void OnCreate() override;
    void OnOpen() override;

 private:
    void ShowPrice();
    engine::Routine Buy();
};

}  // namespace ui
