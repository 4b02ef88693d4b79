#pragma once

#include "framework/BaseUIForm.h"

namespace ui {

// No room for another hero. The player may buy some, as long as there is any.
class DialogBagFullUI : public framework::BaseUIForm {
 public:
    DialogBagFullUI() : BaseUIForm(framework::UIType::Dialog()) {}
    void OnCreate() override;

 private:
    void ShowOffer();
    engine::Routine Buy();
};

}  // namespace ui
