/*
 * Hands out free diamonds whenever the wait is over. Show puts up either the button or a
 * countdown, the countdown's end triggers a redraw, and Take asks for the advertisement first and
 * the diamonds second.
 */
#include "ui/shop/FreeDiamonds.h"

#include "config/GameConfigManager.h"
#include "config/LuaFunc.h"
#include "config/Thing.h"
#include "framework/Fill.h"
#include "framework/TipsMgr.h"
#include "player/Ask.h"
#include "player/PlayerData.h"
#include "player/parts/Purchases.h"
#include "player/parts/ServerTime.h"
#include "proto/Purchases.pb.h"
#include "proto/Records.pb.h"
#include "ui/basics/Advertisement.h"
#include "ui/widgets/Countdown.h"

namespace ui {

using player::PlayerData;

COMPONENT(FreeDiamonds) {}

void FreeDiamonds::OnCreate() {
    OnClick("BtnFree", &FreeDiamonds::Take);
    Need<Countdown>("Wait")->ended.Add(this, &FreeDiamonds::Redraw);
    Draw(&FreeDiamonds::Show);
}

void FreeDiamonds::Show() {
    const auto& player = PlayerData::instance();
    // 0 shows the button, while 90 shows the countdown instead.
    const int32_t left = player.purchases->GetGainFreeVrmbLeftTime();
    framework::Fill(this)
        .Text("TextVrmb", config::Format("x{0}", config::LuaFunc::instance().KFreeVrmbNum))
        .Shown("ObjAdIcon",
               config::GameConfigManager::instance().IsAdOn() && !player.purchases->IsIgnoreAd())
        .Shown("BtnFree", left == 0)
        .Shown("BtnFree/RedDot", true)
        .Shown("Wait", left > 0);
    if (left > 0) Need<Countdown>("Wait")->SetEnd(player.serverTime->EndOf(left));
}

engine::Routine FreeDiamonds::Take() {
    if (!co_await Advertisement::IsWatched(Advertisement::KStoreDiamond)) co_return;
    const auto end = co_await player::Answer<Msg::GainFreeVrmbA>(Msg::GainFreeVrmbR());
    // An answer uses up the film, even if it is a refusal. When the request is lost, the film
    // isn't forgotten, so that another try can still count on it.
    if (!end.IsLost()) Advertisement::Forget(Advertisement::KStoreDiamond);
    if (end) framework::TipsMgr::ShowObjectTips(config::Thing(Msg::EObject_VRmb, end->vrmb()));
}

}  // namespace ui
