#include "ui/dialogs/DialogVrmbUI.h"

#include "config/GameConfigManager.h"
#include "framework/TipsMgr.h"
#include "framework/UIManager.h"
#include "proto/Enums.pb.h"

namespace ui {

COMPONENT(DialogVrmbUI) {}

void DialogVrmbUI::OnCreate() {
    BaseUIForm::OnCreate();
    OnClick("BtnStore", &DialogVrmbUI::OpenStore);
}

void DialogVrmbUI::OpenStore() {
    if (!config::GameConfigManager::instance().IsCanRecharge())
        return framework::TipsMgr::ShowErrTips(Msg::ERR_FunctionNotOpen);
    CloseUIForm();
    framework::UIManager::instance().ShowUIForms("RechargeNewUI");
}

}  // namespace ui
