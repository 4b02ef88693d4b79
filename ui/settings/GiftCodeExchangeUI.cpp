#include "ui/settings/GiftCodeExchangeUI.h"

#include "framework/TipsMgr.h"
#include "player/Ask.h"
#include "player/PlayerData.h"
#include "proto/Purchases.pb.h"

namespace ui {

using namespace engine;
using namespace framework;

COMPONENT(GiftCodeExchangeUI) {}

void GiftCodeExchangeUI::OnCreate() {
    BaseUIForm::OnCreate();
    InputContent = Need<InputField>("InputContent");
    OnClick("BtnConfirm", &GiftCodeExchangeUI::OnBtnClick);
    OnClick("BtnCancel", &GiftCodeExchangeUI::OnCloseAsked);
}

void GiftCodeExchangeUI::OnOpen() {
    BaseUIForm::OnOpen();
    InputContent->SetText("");
}

void GiftCodeExchangeUI::OnBtnClick() {
    if (InputContent->GetText().empty()) return TipsMgr::ShowTips(GetString("UI_RedeemCodeErr"));
    Msg::GiftCodeAwardR wish;
    wish.set_code(InputContent->GetText());
    player::Ask<Msg::GiftCodeAwardA>(wish, this, &GiftCodeExchangeUI::ReceiveGiftCodeAward);
}

void GiftCodeExchangeUI::ReceiveGiftCodeAward(const Msg::GiftCodeAwardA& answer) {
    for (auto& object : answer.awardlist())
        player::PlayerData::instance().GainObject(object, Msg::EObjectSourceType_GiftCode, true);
    CloseUIForm();
    player::Screens::Current().ShowGained({answer.awardlist().begin(), answer.awardlist().end()});
}

}  // namespace ui
