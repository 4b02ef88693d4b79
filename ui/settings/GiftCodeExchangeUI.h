#pragma once

#include "engine/ui/InputField.h"
#include "framework/BaseUIForm.h"

namespace ui {

// Takes a gift code and shows what it brings.
class GiftCodeExchangeUI : public framework::BaseUIForm {
 public:
    GiftCodeExchangeUI() : BaseUIForm(framework::UIType::PopUp()) {}
    void OnCreate() override;
    void OnOpen() override;

 private:
    engine::Routine Redeem();

    engine::Ref<engine::InputField> InputContent;
};

}  // namespace ui
