/*
 * Offers two ways to pay and passes the choice to the callback from SetData. Both buttons go
 * through Answer, which takes the callback out, closes the form and only then calls it.
 */
#include "ui/dialogs/DialogAdPromptUI.h"

#include "framework/Fill.h"
#include "proto/Enums.pb.h"
#include "ui/widgets/PriceLabel.h"

namespace ui {

COMPONENT(DialogAdPromptUI) {}

void DialogAdPromptUI::OnCreate() {
    BaseUIForm::OnCreate();
    OnClick("BtnAd", [this] { Answer(true); });
    OnClick("BtnNormal", [this] { Answer(false); });
}

void DialogAdPromptUI::SetData(const std::string& title, const std::string& content, int32_t vrmb,
                               engine::Callback<bool> callBack) {
    _callBack = std::move(callBack);
    framework::Fill(this).Text("ObjectBg/Title/Text", title).Text("TextContent", content);
    // The price is only shown here; charging it is left to callBack.
    Need<PriceLabel>("BtnNormal")->SetPrice(Msg::EObject_VRmb, vrmb);
}

void DialogAdPromptUI::Answer(bool isAd) {
    auto answered = std::exchange(_callBack, {});  // a second tap must not pay twice
    CloseUIForm();
    answered(isAd);
}

}  // namespace ui
