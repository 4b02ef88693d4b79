/*
 * Lets the player spend trial items on healing or reviving. ShowPrices puts the costs on both
 * buttons, and Heal and Revive ask those same labels whether he can pay before Use sends the
 * request. The used signal is posted only on a good answer, so its listeners hear of no failed
 * try.
 */
#include "ui/copies/trial/TrailFlasks.h"

#include "config/LuaFunc.h"
#include "framework/Fill.h"
#include "framework/GetString.h"
#include "framework/TipsMgr.h"
#include "player/Ask.h"
#include "player/PlayerData.h"
#include "player/parts/Trail.h"
#include "proto/Trail.pb.h"
#include "ui/widgets/PriceLabel.h"

namespace ui {

using namespace engine;
using config::LuaFunc;
using framework::GetString;
using framework::TipsMgr;

COMPONENT(TrailFlasks) {}

void TrailFlasks::OnCreate() {
    OnClick("BtnRevive", &TrailFlasks::Revive);
    OnClick("BtnHeal", &TrailFlasks::Heal);
    Draw(&TrailFlasks::ShowPrices);
}

void TrailFlasks::ShowPrices() {
    const auto& script = LuaFunc::instance();
    Need<PriceLabel>("BtnRevive")->SetPrice(Msg::EObject_TrailItem, script.KTrailItemConsumeReborn);
    Need<PriceLabel>("BtnHeal")->SetPrice(Msg::EObject_TrailItem, script.KTrailItemConsumeHP);
    framework::Fill(this).Text(
        "HealDesc", GetString("UI_TrailRecoverCureContent", script.KTrailItemHPRecoverPct));
}

Routine TrailFlasks::Heal() {
    if (!Need<PriceLabel>("BtnHeal")->CanPay()) co_return;
    co_await Use(Msg::ETrailItemEffectType_HPRecover);
}

Routine TrailFlasks::Revive() {
    if (!Need<PriceLabel>("BtnRevive")->CanPay()) co_return;
    // Reviving with nobody fallen is turned down here, before a request is sent.
    if (!player::PlayerData::instance().trail->HasFallen())
        co_return TipsMgr::ShowErrTips(Msg::ERR_NoHeroDead);
    co_await Use(Msg::ETrailItemEffectType_Reborn);
}

Routine TrailFlasks::Use(Msg::TTrailItemEffectType effect) {
    Msg::UseTrailItemR wish;
    wish.set_effecttype(effect);
    // ToldByCaller leaves it to this method to report a refusal. ERR_LogicErr gets its own tip,
    // other errors get the dialog, and a failed answer without an error code ends quietly.
    const auto end =
        co_await player::Answer<Msg::UseTrailItemA>(wish, player::Refusal::ToldByCaller);
    if (end) co_return used.Post();
    if (end.Err() == Msg::ERR_LogicErr) co_return TipsMgr::ShowTips(GetString("UI_TrailUnhurt"));
    if (end.Err()) TipsMgr::ShowErrDialog(end.Err());
}

}  // namespace ui
