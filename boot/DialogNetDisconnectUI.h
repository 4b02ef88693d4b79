#pragma once

#include "framework/BaseUIForm.h"

namespace boot {

// The connection doesn't answer or brought something wrong. Confirming begins a new login.
class DialogNetDisconnectUI : public framework::BaseUIForm {
 public:
    DialogNetDisconnectUI() : BaseUIForm(framework::UIType::Dialog()) {}
    static void ShowAbove(const engine::Ref<engine::Node>& parent);

    void OnCreate() override;
    void OnCloseAsked() override {}  // one of the buttons has to be chosen

 private:
    void OnBtnConfirm();
    void OnBtnQuit();
};

}  // namespace boot
