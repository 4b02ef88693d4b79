/*
 * Offers an hour of loot at once, showing its price, how many are left today and when the day
 * ends. The count of those already taken decides everything: price, limit and what the button
 * says. Take checks the payment, asks the server and passes the answer to the form for offline
 * awards.
 */
#include "ui/idle/QuickHangUI.h"

#include <algorithm>

#include "engine/core/Lists.h"
#include "framework/Fill.h"
#include "framework/UIManager.h"
#include "player/Ask.h"
#include "player/Numbers.h"
#include "player/PlayerData.h"
#include "player/Reports.h"
#include "player/parts/ServerTime.h"
#include "proto/Campaign.pb.h"
#include "proto/Player.pb.h"
#include "ui/idle/GainOfflineAwardUI.h"
#include "ui/widgets/CanPay.h"
#include "ui/widgets/Countdown.h"

namespace ui {

using namespace engine;
using framework::Fill;
using framework::GetString;
using player::PlayerData;

COMPONENT(QuickHangUI) {}

namespace {

constexpr int KHour = 3600;

// Of the next one today. The last entry holds for all that follow.
int32_t NextPrice() {
    const auto& player = PlayerData::instance();
    const int32_t times = player.PlayerInfo->fastbattletimes();
    const auto& prices = player.GameConf->fastbattlevrmb();
    // The count is the index of the next price: after 2 taken it is entry 2. With three prices, 5
    // taken is cut to entry 2 as well.
    return times == 0 ? 0 : DecidingAt(prices, std::min(times, prices.size() - 1));
}

}  // namespace

void QuickHangUI::OnCreate() {
    BaseUIForm::OnCreate();
    OnClick("ReceiveBtn", &QuickHangUI::Take);
    Draw(&QuickHangUI::ShowPrice);
}

void QuickHangUI::ShowPrice() {
    const auto& player = PlayerData::instance();
    const int32_t times = player.PlayerInfo->fastbattletimes();
    const auto& limits = player.GameConf->fastbattleviptimes();
    const int32_t vip = player.PlayerInfo->viplevel();
    const bool isLimited = vip < limits.size();  // of higher levels only the server knows
    const int32_t most = ShownAt(limits, vip);
    // The free one is never blocked, even by a limit of 0. With a limit of 5, the button goes dead
    // once 5 are taken; without a known limit it stays usable.
    const bool isFree = times == 0, isUsedUp = !isFree && isLimited && times >= most;
    if (isLimited)
        Fill(this).Text("Number", std::to_string(player::Counted(most, -int64_t{times})));
    // The text stands for free or used up and the price's icon for the rest, so exactly one of
    // them shows.
    Fill(this)
        .Text("ReceiveText", GetString(isUsedUp ? "UI_QuickHangText" : "UI_Free"))
        .Text("num", std::to_string(NextPrice()))
        .Shown("ReceiveText", isFree || isUsedUp)
        .Shown("ioc", !isFree && !isUsedUp)
        .Usable("ReceiveBtn", !isUsedUp);
    Need<Countdown>("Time")->SetEnd(player.serverTime->NextDay());
}

Routine QuickHangUI::Take() {
    const auto& info = *PlayerData::instance().PlayerInfo;
    // The price is worked out again at the tap, so it follows the count of that moment.
    if (!CanPay(Msg::EObject_VRmb, NextPrice())) co_return;
    Msg::FastBattleAwardR wish;
    // The request carries how many were already taken, not how many are wanted.
    wish.set_times(info.fastbattletimes());
    auto end = co_await player::Answer<Msg::FastBattleAwardA>(wish);
    // Without an answer no awards are shown and no use is reported.
    if (!end) co_return;
    framework::UIManager::instance().Show<GainOfflineAwardUI>()->SetData(end->awardlist(), KHour);
    player::Reports::Current().SendEvent("quick_idle", {std::string("use")});
}

}  // namespace ui
