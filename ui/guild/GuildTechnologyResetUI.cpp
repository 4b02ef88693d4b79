/*
 * Asks the player to confirm a reset of lessons, showing its price and what he gets back. The
 * caller passes the finished sums and a callback to SetData; nothing is worked out or paid here.
 * The callback runs only if the player presses ResetBtn and can pay.
 */
#include "ui/guild/GuildTechnologyResetUI.h"

#include "config/LuaFunc.h"
#include "framework/Fill.h"
#include "proto/Enums.pb.h"
#include "proto/Player.pb.h"
#include "ui/widgets/PriceLabel.h"

namespace ui {

using config::LuaFunc;
using framework::GetString;
using framework::Number;

COMPONENT(GuildTechnologyResetUI) {}

void GuildTechnologyResetUI::OnCreate() {
    BaseUIForm::OnCreate();
    OnClick("ResetBtn", &GuildTechnologyResetUI::ResetBtnOnClick);
    Draw(&GuildTechnologyResetUI::ShowReturn);
}

void GuildTechnologyResetUI::SetData(int64_t gold, int64_t coins, engine::Callback<> callBack) {
    // The gold is the share that comes back, already reduced by the caller, and is shown as it is.
    _gold = gold;
    _coins = coins;
    CallBack = std::move(callBack);
    Redraw();
}

void GuildTechnologyResetUI::ShowReturn() {
    const auto& script = LuaFunc::instance();
    framework::Fill(this)
        .Text("Tips",
              config::Format(GetString("UI_GuildTechnologyResetTips"), script.KTechnologyResetVrmb,
                             script.KTechnologyResetMoneyReturn))
        .Text("Gold/Text", Number(_gold))
        .Text("Coins/Text", Number(_coins));
    Need<PriceLabel>("ResetBtn")->SetPrice(Msg::EObject_VRmb, script.KTechnologyResetVrmb);
}

void GuildTechnologyResetUI::ResetBtnOnClick() {
    // If he can't pay, the form stays open and the callback isn't run.
    if (!Need<PriceLabel>("ResetBtn")->CanPay(Complaint::InPassing)) return;
    CloseUIForm();
    CallBack();
}

}  // namespace ui
