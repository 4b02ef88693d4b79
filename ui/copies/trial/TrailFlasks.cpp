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
    framework::Fill(this).Text("HealDesc", framework::GetString("UI_TrailRecoverCureContent",
                                                                script.KTrailItemHPRecoverPct));
}

Routine TrailFlasks::Heal() {
    if (!Need<PriceLabel>("BtnHeal")->CanPay()) co_return;
    co_await Use(Msg::ETrailItemEffectType_HPRecover);
}

Routine TrailFlasks::Revive() {
    if (!Need<PriceLabel>("BtnRevive")->CanPay()) co_return;
    if (!player::PlayerData::instance().trail->HasFallen())
        co_return TipsMgr::ShowErrTips(Msg::ERR_NoHeroDead);
    co_await Use(Msg::ETrailItemEffectType_Reborn);
}

Routine TrailFlasks::Use(Msg::TTrailItemEffectType effect) {
    Msg::UseTrailItemR wish;
    wish.set_effecttype(effect);
    if (co_await player::Answer<Msg::UseTrailItemA>(wish)) used.Post();
}

}  // namespace ui
