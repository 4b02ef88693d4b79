/*
 * Sends the typed gift code to the server and shows the awards. OnOpen empties the field; Redeem
 * turns an empty one away with a tip.
 */
#include "ui/settings/GiftCodeExchangeUI.h"

#include "framework/TipsMgr.h"
#include "player/Ask.h"
#include "proto/Purchases.pb.h"

namespace ui {

using namespace engine;
using namespace framework;

COMPONENT(GiftCodeExchangeUI) {}

void GiftCodeExchangeUI::OnCreate() {
    BaseUIForm::OnCreate();
    InputContent = Need<InputField>("InputContent");
    OnClick("BtnConfirm", &GiftCodeExchangeUI::Redeem);
    OnClick("BtnCancel", &GiftCodeExchangeUI::OnCloseAsked);
}

void GiftCodeExchangeUI::OnOpen() {
    BaseUIForm::OnOpen();
    InputContent->SetText("");
}

Routine GiftCodeExchangeUI::Redeem() {
    if (InputContent->GetText().empty()) co_return TipsMgr::ShowTips(GetString("UI_RedeemCodeErr"));
    Msg::GiftCodeAwardR wish;
    wish.set_code(InputContent->GetText());
    auto end = co_await player::Answer<Msg::GiftCodeAwardA>(wish);
    // After a refusal the form stays open with the code in it, ready to be corrected.
    if (!end) co_return;
    CloseUIForm();
    player::Screens::Current().ShowGained(end->awardlist());
}

}  // namespace ui
