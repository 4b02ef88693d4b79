/*
 * Offers two ways on when the connection is lost: confirming closes the dialog and has
 * LoadingManager begin anew, while the other button does what CustomerService decides.
 */
#include "boot/DialogNetDisconnectUI.h"

#include "boot/CustomerService.h"
#include "boot/LoadingManager.h"
#include "engine/ui/Text.h"
#include "framework/UIManager.h"
#include "net/MainClient.h"

namespace boot {

using namespace engine;
using framework::UIManager;

COMPONENT(DialogNetDisconnectUI) {}

void DialogNetDisconnectUI::ShowAbove(const Ref<Node>& parent) {
    // Show may give no dialog; then there is nothing to move under the parent.
    if (auto dialog = UIManager::instance().Show<DialogNetDisconnectUI>())
        dialog->Host().SetParent(parent);
}

void DialogNetDisconnectUI::OnCreate() {
    BaseUIForm::OnCreate();
    Need<Node>("BtnClose")->SetActive(false);
    OnClick("BtnConfirm", &DialogNetDisconnectUI::OnBtnConfirm);
    OnClick("BtnQuit", &DialogNetDisconnectUI::OnBtnQuit);
    // The label comes from the same class as the tap's effect, so they agree.
    Draw([this] { Need<Text>("BtnQuit/Label")->SetText(CustomerService::ButtonText()); });
}

void DialogNetDisconnectUI::OnBtnConfirm() {
    CloseUIForm();
    LoadingManager::instance().BeginAnew();
}

// It stays: after a look at the help page the game still has no connection.
void DialogNetDisconnectUI::OnBtnQuit() {
    CustomerService::Open();
}

}  // namespace boot
