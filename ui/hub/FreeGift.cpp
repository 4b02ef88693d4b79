/*
 * Switches between two gifts for watching: the ticket while the daily ones aren't finished, then
 * the random award while it is offered. ShowGift decides which is seen, and Take claims the random
 * award from the server once the watching is done. Both go by IsOffered, so what is shown and what
 * may be taken follow one rule.
 */
#include "ui/hub/FreeGift.h"

#include "config/GameConfigManager.h"
#include "config/LuaFunc.h"
#include "framework/BaseUIForm.h"
#include "framework/Fill.h"
#include "framework/TipsMgr.h"
#include "player/Ask.h"
#include "player/PlayerData.h"
#include "player/parts/Purchases.h"
#include "player/parts/ServerTime.h"
#include "player/parts/Unlocks.h"
#include "player/parts/Welfare.h"
#include "proto/Campaign.pb.h"
#include "proto/Player.pb.h"
#include "ui/basics/Advertisement.h"
#include "ui/widgets/Countdown.h"
#include "ui/widgets/ItemCommonObject.h"

namespace ui {

using namespace engine;
using player::PlayerData;

COMPONENT(FreeGift) {}

namespace {

int64_t EndOfOffer() {
    // The sum is made in 64 bits.
    return int64_t{PlayerData::instance().PlayerInfo->lastrandomawardrefreshat()} +
           config::LuaFunc::instance().KRandomAwardTimeLimit;
}

bool IsOffered() {
    const auto& player = PlayerData::instance();
    // There must be an award, and its time must not be over; with 0 left it still counts.
    return player.PlayerInfo->has_randomaward() && player.serverTime->LeftUntil(EndOfOffer()) >= 0;
}

}  // namespace

void FreeGift::OnCreate() {
    OnClick("Ticket", [] { framework::BaseUIForm::OpenUIForm("DailyADUI"); });
    OnClick("FreeGift", &FreeGift::Take);
    // When the time runs out, the draw asks IsOffered again.
    Need<Countdown>("FreeGift/Countdown")->ended.Add(this, &FreeGift::Redraw);
    Draw(&FreeGift::ShowGift);
}

void FreeGift::ShowGift() {
    const auto& player = PlayerData::instance();
    const bool isOpen = config::GameConfigManager::instance().IsAdOn() &&
                        player.unlocks->IsGameFunctionEnable(Msg::EGameFunction_RandomAward);
    const bool hasTickets = !player.welfare->IsDailyADFinished();
    // The ticket and the gift exclude each other through hasTickets, and neither is shown while
    // the function is closed.
    const bool isOffered = isOpen && !hasTickets && IsOffered();
    framework::Fill(this)
        .Shown("Ticket", isOpen && hasTickets)
        .Shown("FreeGift", isOffered)
        .Shown("FreeGift/ObjAdIcon", !player.purchases->IsIgnoreAd());
    // The award and its end are read only when there is an offer.
    if (!isOffered) return;
    Need<ItemCommonObject>("FreeGift")->SetData(player.PlayerInfo->randomaward(), true);
    Need<Countdown>("FreeGift/Countdown")->SetEnd(EndOfOffer());
}

// ---- taking it

// It may have gone while the player was watching.
Routine FreeGift::Take() {
    if (!co_await Advertisement::IsWatched(Advertisement::KRandomAward)) co_return;
    co_await RealSeconds(0.5);
    if (!IsOffered()) co_return Redraw();
    Msg::RecieveRandomAwardR wish;
    *wish.mutable_awardobj() = PlayerData::instance().PlayerInfo->randomaward();
    wish.mutable_awardobj()->clear_extent();
    auto end = co_await player::Answer<Msg::RecieveRandomAwardA>(wish);
    // Done for an answer that brings no award too; only a lost one leaves the watching as it was.
    if (!end.IsLost()) Advertisement::Forget(Advertisement::KRandomAward);
    if (end) framework::TipsMgr::ShowObjectTips(end->awardobj());
}

}  // namespace ui
