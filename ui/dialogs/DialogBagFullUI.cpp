/*
 * Tells the player that the hero bag is full and offers more room while purchases are left.
 * ShowOffer chooses between two sets of buttons by the count of earlier purchases, and Buy asks
 * the server for one more.
 */
#include "ui/dialogs/DialogBagFullUI.h"

#include "config/LuaFunc.h"
#include "framework/Fill.h"
#include "framework/TipsMgr.h"
#include "player/Ask.h"
#include "player/PlayerData.h"
#include "proto/Heroes.pb.h"
#include "proto/Player.pb.h"

namespace ui {

using framework::GetString;

COMPONENT(DialogBagFullUI) {}

void DialogBagFullUI::OnCreate() {
    BaseUIForm::OnCreate();
    OnClick("BtnConfirm", &DialogBagFullUI::CloseUIForm);
    OnClick("BtnCancel", &DialogBagFullUI::CloseUIForm);
    OnClick("BtnBuy", &DialogBagFullUI::Buy);
    Draw(&DialogBagFullUI::ShowOffer);
}

void DialogBagFullUI::ShowOffer() {
    auto& script = config::LuaFunc::instance();
    const int32_t bought = player::PlayerData::instance().PlayerInfo->boughtbagtimes();
    // With a maximum of 5, the fifth purchase is still offered at bought = 4; at 5 only BtnConfirm
    // is left.
    const bool isOffered = bought < script.KBuyHeroBagMaxTimes;
    framework::Fill(this)
        .Text("Content", isOffered
                             ? GetString("UI_HeroListFullPrompt", script.GetBuyHeroBagVrmb(bought))
                             : GetString("ERR_HeroBagMaxNum"))
        .Shown("BtnConfirm", !isOffered)
        .Shown("BtnCancel", isOffered)
        .Shown("BtnBuy", isOffered);
}

engine::Routine DialogBagFullUI::Buy() {
    auto end = co_await player::Answer<Msg::BuyHeroBagNumA>(Msg::BuyHeroBagNumR());
    // Without an answer the dialog stays open, so the player can try again.
    if (!end) co_return;
    framework::TipsMgr::ShowTips(GetString("UI_BuyBagNumSuccess"));
    CloseUIForm();
}

}  // namespace ui
