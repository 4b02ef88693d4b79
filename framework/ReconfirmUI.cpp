/*
 * Confirm, cancel and the request to close all end in Answer, which takes the callback out, closes
 * the form and only then calls it. So the callback may open this form again and set a new
 * CallBack.
 */
#include "framework/ReconfirmUI.h"

namespace framework {

using namespace engine;

COMPONENT(ReconfirmUI) {}

void ReconfirmUI::OnCreate() {
    BaseUIForm::OnCreate();
    Title = Need<Text>("Title/Text");
    Content = Need<Text>("Content");
    MaterialImg = Need<Image>("Material/Icon");
    MaterialNumTex = Need<Text>("Material/Text");
    ObjMaterial1 = Need<Node>("ObjMaterial1");
    MaterialNumTex1 = Need<Text>("ObjMaterial1/Text");
    OnClick("BtnConfirm", [this] { Answer(true); });
    OnClick("BtnCancel", [this] { Answer(false); });
}

void ReconfirmUI::Answer(bool confirmed) {
    auto answered = std::exchange(CallBack, {});  // a second tap must not pay twice
    CloseUIForm();
    answered(confirmed, ObjMaterial1->IsActive());
}

}  // namespace framework
