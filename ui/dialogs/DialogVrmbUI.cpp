/*
 * BtnStore puts the recharge form in place of this dialog when tapped.
 */
#include "ui/dialogs/DialogVrmbUI.h"

#include "ui/shop/RechargeNewUI.h"

namespace ui {

COMPONENT(DialogVrmbUI) {}

void DialogVrmbUI::OnCreate() {
    BaseUIForm::OnCreate();
    OnClick("BtnStore", [this] { RechargeNewUI::OpenInPlaceOf(*this); });
}

}  // namespace ui
