/*
 * Shows one VIP level at a time, held in _level, and lets the player take its gift or buy its
 * pack. Opening picks the level, Turn moves it, and ShowBenefits and ShowOffers fill the page from
 * it. The two routines send _level to the server and show what came back.
 */
#include "ui/shop/VipUI.h"

#include <algorithm>

#include "config/AwardsOf.h"
#include "config/LuaFunc.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/vip_award.pb.h"
#include "engine/ui/RecyclingList.h"
#include "framework/Fill.h"
#include "framework/GetString.h"
#include "framework/TipsMgr.h"
#include "player/Ask.h"
#include "player/PlayerData.h"
#include "player/parts/Purchases.h"
#include "proto/Player.pb.h"
#include "proto/Purchases.pb.h"
#include "ui/shop/RechargeNewUI.h"
#include "ui/widgets/AwardGrid.h"
#include "ui/widgets/CanPay.h"
#include "ui/widgets/ClaimButton.h"
#include "ui/widgets/Inks.h"
#include "ui/widgets/PriceLabel.h"

namespace ui {

using config::CfgMgr;
using framework::Fill;
using framework::GetString;
using framework::TipsMgr;
using player::AwardState;
using player::PlayerData;

COMPONENT(VipUI) {}

void VipUI::OnCreate() {
    BaseUIForm::OnCreate();
    OnClick("BtnPrev", [this] { Turn(-1); });
    OnClick("BtnNext", [this] { Turn(1); });
    OnClick("BtnStore", [this] { RechargeNewUI::OpenInPlaceOf(*this); });
    OnClick("ReGetButton", &VipUI::BuyPack);
    OnClick<ClaimButton>("PrGetButton", &VipUI::TakeGift);
    Need<engine::RecyclingList>("GridVipContent")
        ->filled.Add(this, [this](engine::Ref<engine::Node> row, int index) {
            const auto& benefit = _benefits[index];
            Fill(row)
                .Text("Text", GetString("UI_VipBenefit" + std::to_string(benefit.type)))
                .Text("Value", benefit.value)
                .Shown("New", benefit.isNew)
                .Shown("Point", !benefit.isNew)
                .Color("Text", benefit.isNew ? inks::KTooLittle : inks::KPlain);
        });
    Draw(&VipUI::ShowBenefits);
    Draw(&VipUI::ShowOffers);
}

void VipUI::OnOpen() {
    BaseUIForm::OnOpen();
    _level = FirstToClaim();
    Need<PriceLabel>("Diamonds")->SetOwned(Msg::EObject_VRmb);
}

// Else the player's own level.
int32_t VipUI::FirstToClaim() {
    const auto& player = PlayerData::instance();
    const int32_t own = player.PlayerInfo->viplevel();
    const auto levels = CfgMgr::GetTable<Config::vip_award>();
    // The first record in table order that the player has reached and not claimed: at level 3 with
    // 1 taken and 2 open, it's 2.
    for (auto& level : levels->records())
        if (level.id() <= own && !player.purchases->VipAwardGet.Get(level.id())) return level.id();
    // A player at level 0 sees page 1, the lowest that Turn allows too.
    return std::max(own, 1);
}

void VipUI::Turn(int32_t pages) {
    const auto last = static_cast<int32_t>(config::LuaFunc::instance().KVipLevelUpVrmbReq.size());
    // The inner max keeps the upper bound from falling below 1 when there are no steps, since
    // std::clamp needs ordered bounds. With 10 steps, turning on from page 10 stays there.
    _level = std::clamp(_level + pages, 1, std::max(last, 1));
    Need<engine::RecyclingList>("GridVipContent")->Rewind();
    Redraw();
}

void VipUI::ShowBenefits() {
    // The list must be renewed before the count is set, as the callback that fills a row looks up
    // _benefits by index.
    _benefits = VipBenefitsOf(_level);
    Need<engine::RecyclingList>("GridVipContent")->SetCount(_benefits.size());
    Fill(this).Text("TextVipTitle", GetString("UI_VipBenifits", _level));
}

void VipUI::ShowOffers() {
    // A level without a record has neither gift nor pack, so both parts are hidden and the rest is
    // skipped.
    const auto record = CfgMgr::GetRecordById<Config::vip_award>(_level);
    Fill(this).Shown("Gift", bool(record)).Shown("Pack", bool(record));
    if (!record) return;
    const auto& player = PlayerData::instance();
    const bool isReached = player.PlayerInfo->viplevel() >= _level;
    const bool isBought = player.purchases->VipPackBought.Get(_level);
    Need<AwardGrid>("PrGrid")->SetData(config::AwardsOf(*record));
    Need<AwardGrid>("ReGrid")->SetData(config::AwardsOf(*record, "pack"));
    const auto gift = !isReached                                  ? AwardState::Locked
                      : player.purchases->VipAwardGet.Get(_level) ? AwardState::Taken
                                                                  : AwardState::Ready;
    Need<ClaimButton>("PrGetButton")->SetState(gift);
    Need<PriceLabel>("ReGetButton")->SetPrice(Msg::EObject_VRmb, record->vrmb(), isReached);
    // An unreached pack stays in view but can't be pressed; a bought one gives way to ReReceived.
    // The red dot shows only while the gift is ready.
    Fill(this)
        .Shown("PrGetButton/BtnClaim/RedDot", gift == AwardState::Ready)
        .Shown("ReGetButton", !isBought)
        .Usable("ReGetButton", isReached)
        .Shown("ReReceived", isBought);
}

engine::Routine VipUI::TakeGift() {
    Msg::VIPAwardGetR wish;
    // The level is copied into the request before the wait, so turning the page meanwhile doesn't
    // change what is asked for.
    wish.set_level(_level);
    const auto end = co_await player::Answer<Msg::VIPAwardGetA>(wish);
    if (end) TipsMgr::ShowObjectTips(end->awardlist());
}

engine::Routine VipUI::BuyPack() {
    const auto record = CfgMgr::GetRecordById<Config::vip_award>(_level);
    if (!record) co_return;
    // The price comes from the record, and nothing is sent when CanPay says no.
    if (!CanPay(Msg::EObject_VRmb, record->vrmb())) co_return;
    Msg::VIPPackBuyR wish;
    wish.set_level(_level);
    const auto end = co_await player::Answer<Msg::VIPPackBuyA>(wish);
    if (end) TipsMgr::ShowObjectTips(end->awardlist());
}

}  // namespace ui
