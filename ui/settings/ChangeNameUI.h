#pragma once

#include "engine/ui/InputField.h"
#include "framework/BaseUIForm.h"

namespace ui {

// Gives the player another name. The first time is free; the server decides.
class ChangeNameUI : public framework::BaseUIForm {
 public:
    ChangeNameUI() : BaseUIForm(framework::UIType::PopUp()) {}
    void OnCreate() override;
    void OnOpen() override;
    void OnCloseAsked() override;

 private:
    void ShowPrice();
    engine::Routine OnBtnConfirm();

    engine::Ref<engine::InputField> IFNewName;
};

}  // namespace ui
