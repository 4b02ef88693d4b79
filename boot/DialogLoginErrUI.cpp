/*
 * OnCreate wires the buttons and keeps the quit button's place; SetErr then turns a code into text
 * and arranges the buttons. SetErr needs OnCreate to have run, or the kept place is still zero.
 */
#include "boot/DialogLoginErrUI.h"

#include "boot/CustomerService.h"
#include "config/GameConfigManager.h"
#include "config/LanguageManager.h"
#include "engine/core/Engine.h"
#include "engine/ui/Text.h"
#include "proto/Enums.pb.h"

namespace boot {

using namespace engine;

COMPONENT(DialogLoginErrUI) {}

void DialogLoginErrUI::OnCreate() {
    BaseUIForm::OnCreate();
    Need<Node>("BtnClose")->SetActive(false);
    oriPosQuit = Need<Node>("BtnQuit")->LocalPosition();
    OnClick("BtnQuit", [] { Engine::Current().Quit(); });
    OnClick("BtnService", &CustomerService::Open);
}

void DialogLoginErrUI::SetErr(Msg::TErrorCode err) {
    auto code = config::Format("Error {0:D}", static_cast<int>(err));
    auto& texts = config::LanguageManager::instance();
    Need<Text>("Content")->SetText(texts.GetString(Msg::TErrorCode_Name(err), code));

    const bool hasService = CustomerService::IsOffered();
    Need<Node>("BtnService")->SetActive(hasService);
    // Without help the quit button stands alone at x 0, at its old height; with help it returns to
    // its kept place, so SetErr can be called again.
    Need<Node>("BtnQuit")->SetLocalPosition(hasService ? oriPosQuit : Vec3(0, oriPosQuit.y, 0));
}

}  // namespace boot
