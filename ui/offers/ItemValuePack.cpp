/*
 * Shows one pack in either of two forms, one that is bought and one that is free for a period.
 * Each SetData fills the same awards and texts and sets both buttons, so a row can change from one
 * form to the other. Taking a free pack sends the request that fits _period and then shows what
 * the answer awards.
 */
#include "ui/offers/ItemValuePack.h"

#include "config/AwardsOf.h"
#include "config/tables/iap.pb.h"
#include "framework/Fill.h"
#include "framework/TipsMgr.h"
#include "player/Ask.h"
#include "player/PlayerData.h"
#include "player/parts/Purchases.h"
#include "proto/Player.pb.h"
#include "proto/Purchases.pb.h"
#include "ui/widgets/AwardGrid.h"
#include "ui/widgets/BuyButton.h"

namespace ui {

using framework::Fill;
using player::PlayerData;

COMPONENT(ItemValuePack) {}

namespace {

// The awards are a reference into GameConf, not a copy, so use them at once and don't keep this
// struct.
struct FreePack {
    const google::protobuf::RepeatedPtrField<Msg::LootObject>& awards;
    bool isTaken;
};
// Whatever isn't a week or a month counts as a day. TakeFree splits the periods in the same way
// and must stay in step, or the row would show one pack and take another.
FreePack FreeOf(int32_t period) {
    const auto& player = PlayerData::instance();
    const auto& info = *player.PlayerInfo;
    if (period == Msg::EIapType_LimitWeek)
        return {player.GameConf->weekfree(), info.isgetweekfree()};
    if (period == Msg::EIapType_LimitMonth)
        return {player.GameConf->monthfree(), info.isgetmonthfree()};
    return {player.GameConf->dayfree(), info.isgetdayfree()};
}

template <class Answer, class Wish>
engine::Routine Take() {
    const auto end = co_await player::Answer<Answer>(Wish());
    // Without an answer no tip is shown.
    if (end) framework::TipsMgr::ShowObjectTips(end->awardlist());
}

}  // namespace

void ItemValuePack::OnCreate() {
    OnClick("BtnFree", &ItemValuePack::TakeFree);
}

void ItemValuePack::SetData(const Config::iap_Record& pack, int32_t limit, bool canBuy) {
    const int32_t left = PlayerData::instance().purchases->TimesLeft(pack.id(), limit);
    Need<AwardGrid>("Awards")->SetData(config::AwardsOf(pack));
    // Both must hold: a pack with none left can't be bought even if canBuy is true.
    Need<BuyButton>("BtnBuy")->SetData(pack.id(), canBuy && left > 0);
    Fill(this)
        .Text("Limit", TimesLeftText(left, limit))
        .Text("VipExp", VipExpText(pack.vip_exp()))
        .Shown("BtnBuy", true)
        .Shown("BtnFree", false);
}

void ItemValuePack::SetData(int32_t period) {
    // Kept for TakeFree, which runs only when the player clicks.
    _period = period;
    const auto [awards, isTaken] = FreeOf(period);
    Need<AwardGrid>("Awards")->SetData(awards);
    // A free pack counts as one of one, or none of one once it is taken.
    Fill(this)
        .Text("Limit", TimesLeftText(isTaken ? 0 : 1, 1))
        .Text("VipExp", "")
        .Usable("BtnFree", !isTaken)
        .Shown("BtnFree/RedDot", !isTaken)
        .Shown("BtnFree", true)
        .Shown("BtnBuy", false);
}

engine::Routine ItemValuePack::TakeFree() {
    if (_period == Msg::EIapType_LimitWeek) return Take<Msg::GetWeekFreeA, Msg::GetWeekFreeR>();
    if (_period == Msg::EIapType_LimitMonth) return Take<Msg::GetMonthFreeA, Msg::GetMonthFreeR>();
    return Take<Msg::GetDayFreeA, Msg::GetDayFreeR>();
}

}  // namespace ui
