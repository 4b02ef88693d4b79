#pragma once

#include "engine/ui/InputField.h"
#include "framework/BaseUIForm.h"

namespace Msg {
class ChangePlayerInfoR;
}

namespace ui {

// Gives the player another name. The first time is free; the server decides.
class ChangeNameUI : public framework::BaseUIForm {
 public:
    ChangeNameUI() : BaseUIForm(framework::UIType::PopUp()) {}
    void OnCreate() override;
    void OnOpen() override;

 protected:
    virtual std::string FirstText() const;  // of the field
    virtual void ShowPrice();
    // What is saved along with the name.
    virtual void AddTo(Msg::ChangePlayerInfoR& /*wish*/) const {}
    virtual void OnSaved() {}

 private:
    engine::Routine Confirm();

    engine::Ref<engine::InputField> IFNewName;
};

}  // namespace ui
