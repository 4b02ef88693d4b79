/*
 * Decides whether a product may be bought and hands out what a paid order brings. NeedForSale only
 * checks, and Deliver doesn't repeat its check of limits and end, so whoever takes an order has to
 * ask first. Both go by the player's list of purchases, where an entry holds how often a product
 * was bought and how many days are left. Deliver pays out, counts the purchase and the money,
 * opens what these unlock, and last fills the push with the new totals.
 */
#include "server/Purchases.h"

#include <algorithm>

#include "config/AwardsOf.h"
#include "config/GameConfigManager.h"
#include "config/LuaFunc.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/iap.pb.h"
#include "engine/core/Clock.h"
#include "engine/core/Lists.h"
#include "proto/Maps.h"
#include "proto/Purchases.pb.h"
#include "server/PracticeServer.h"
#include "server/Purse.h"
#include "server/Quests.h"
#include "server/Refusal.h"
#include "server/TopUps.h"
#include "server/Weeks.h"
#include "server/answers/Activities.h"

using config::GameConfigManager;

namespace server {
namespace {

constexpr int32_t KVipWithHigherLimits = 4;

config::RecordRef<Config::iap_Record> NeedProduct(const std::string& productID) {
    const auto product = config::CfgMgr::GetRecordById<Config::iap>(productID);
    if (!product) throw Refusal(Msg::ERR_IAPData);
    return product;
}

// Null means never bought. An entry whose times were set back to 0 is still found, and DiamondsOf
// relies on that.
const Msg::IapInfo* PurchaseOf(const Player& player, const std::string& productID) {
    const auto& all = player.data.iapinfolist();
    const auto found = std::ranges::find(all, productID, &Msg::IapInfo::productid);
    return found == all.end() ? nullptr : &*found;
}

// For the limited types the product's parameter is the number of purchases; for those by day, week
// and month a VIP level of 4 or more takes the second parameter. Types not named here can be
// bought once.
int32_t LimitOf(const Player& player, const Config::iap_Record& product) {
    switch (product.product_type()) {
        case Msg::EIapType_Common:
        case Msg::EIapType_Month:
            return INT32_MAX;
        case Msg::EIapType_LimitDay:
        case Msg::EIapType_LimitWeek:
        case Msg::EIapType_LimitMonth:
            return player.info.viplevel() < KVipWithHigherLimits ? product.product_param()
                                                                 : product.product_param2();
        case Msg::EIapType_LimitActivity:
            return product.product_param();
        default:
            return 1;
    }
}

// The beginner's pack waits for him: its days only remind of it.
bool HasEnded(const Player& player, const Config::iap_Record& product) {
    if (product.id() == GameConfigManager::instance().StarterPackProductID) return false;
    const auto start = proto::EntryOf(player.data.iapactivationlist(), product.id());
    // Without an entry for its start a product doesn't end. The last second still counts: started
    // at 1000 for 60 seconds, it is open at 1060 and ended at 1061.
    return start && int64_t{start->value()} + product.duration() < engine::Clock::UtcSeconds();
}

// ---------------------------------------------------------------- what it brings

int32_t DiamondsOf(const Player& player, const Config::iap_Record& product) {
    // Has to run before CountPurchase, whose new entry ends the first-time bonus. A common product
    // with 60 diamonds and a parameter of 30 brings 90 once and 60 from then on.
    const bool isFirst = !PurchaseOf(player, product.id());
    const bool hasBonus = isFirst && product.product_type() == Msg::EIapType_Common;
    return product.vrmb() + (hasBonus ? product.product_param() : 0);
}

const Msg::IapInfo& CountPurchase(Player& player, const Config::iap_Record& product) {
    // The cast is allowed because the player himself isn't const here; PurchaseOf only returns
    // const for the callers that read.
    auto purchase = const_cast<Msg::IapInfo*>(PurchaseOf(player, product.id()));
    if (!purchase) {
        purchase = player.data.add_iapinfolist();
        purchase->set_productid(product.id());
    }
    purchase->set_times(purchase->times() + 1);
    // Days are added to those left: 5 left and a product of 30 make 35.
    purchase->set_leftdays(purchase->leftdays() + product.days());
    return *purchase;
}

void RaiseVip(Player& player, int32_t experience) {
    auto& info = player.info;
    info.set_accumulatedvrmb(info.accumulatedvrmb() + experience);
    const auto& steps = config::LuaFunc::instance().KVipLevelUpVrmbReq;
    // The level is the number of steps reached: with steps 10, 50 and 100, an experience of 60
    // gives level 2.
    const int32_t level = static_cast<int32_t>(std::ranges::count_if(
        steps, [&](int32_t needed) { return needed <= info.accumulatedvrmb(); }));
    // The level never falls here, even if the steps would now give a lower one, and the quest
    // hears only of a rise.
    if (level <= info.viplevel()) return;
    info.set_viplevel(level);
    Quests(player).Did(Deed::VipLevelGained);
}

void OpenPass(Player& player, const std::string& productID) {
    const auto& settings = GameConfigManager::instance();
    if (productID == settings.QuestBattlePassProductID)
        player.data.mutable_loopquestinfolist()->set_loopquestisbattlepass(1);
    if (productID == settings.QuestTrailPassProductID)
        player.data.mutable_loopquest2infolist()->set_loopquest2isbattlepass(1);
}

void CountDay(Player& player) {
    auto& data = player.data;
    // Marks the day, counted from the player's creation, only while the period for new players
    // runs. A second order on that day sets the same mark again.
    if (engine::Clock::UtcSeconds() < data.newplayerpayendtime())
        proto::EntryFor(data.mutable_newplayerpaydays(), DayFrom(player.info.createtime()))
            ->set_value(true);
}

void CountMoney(Player& player, float rmb) {
    auto& info = player.info;
    info.set_accumulatedrmb(info.accumulatedrmb() + rmb);
    info.set_dailyaccumulatedrmb(info.dailyaccumulatedrmb() + rmb);
    auto& ofActivities = *activities(player).mutable_ai();
    ofActivities.set_accumulatedrmb(ofActivities.accumulatedrmb() + rmb);
}

}  // namespace

void NeedForSale(const Player& player, const std::string& productID) {
    const auto product = NeedProduct(productID);
    const auto purchase = PurchaseOf(player, productID);
    // Days left forbid another purchase even for types without a limit, so a product that runs for
    // days can be bought again only when they are used up.
    if (HasEnded(player, *product) ||
        (purchase && (purchase->times() >= LimitOf(player, *product) || purchase->leftdays() > 0)))
        throw Refusal(Msg::ERR_IAPCheckFailed);
}

void OpenStarterPacks(Player& player) {
    auto& data = player.data;
    const auto& conf = player.connection->server.settings;
    const auto now = static_cast<int32_t>(engine::Clock::UtcSeconds());
    // A time of 0 means not opened yet, so a pack that is open keeps its first time. Only the
    // first threshold is looked at, and reaching it exactly is enough.
    const auto opens = [&](int32_t openedAt, const auto& thresholds) {
        return !openedAt && !thresholds.empty() && player.info.accumulatedrmb() >= thresholds[0];
    };
    if (opens(data.starterpackboughtat(), conf.starterpackrmb())) data.set_starterpackboughtat(now);
    if (opens(data.starterpackboughtat1(), conf.starterpackrmb1()))
        data.set_starterpackboughtat1(now);
    if (opens(data.starterpackboughtat2(), conf.starterpackrmb2()))
        data.set_starterpackboughtat2(now);
}

void AllowAgain(Player& player, Msg::TIapType type) {
    for (auto& purchase : *player.data.mutable_iapinfolist()) {
        const auto product = config::CfgMgr::GetRecordById<Config::iap>(purchase.productid());
        // Only the times go back to 0. The entry and its days left stay, so the first-time bonus
        // doesn't return and running days still forbid a purchase.
        if (product && product->product_type() == type) purchase.set_times(0);
    }
}

void AllowAgain(Player& player, const std::string& productID) {
    for (auto& purchase : *player.data.mutable_iapinfolist())
        if (purchase.productid() == productID) purchase.set_times(0);
}

// An unknown product throws before anything has changed.
void Deliver(Player& player, const std::string& productID, const std::string& order) {
    const auto product = NeedProduct(productID);
    const float rmb = engine::ShownAt(product->price(), 1);

    Msg::IapA push;
    push.set_orderid(order);
    // Asked before CountPurchase below, or the first purchase would lose its bonus.
    push.set_vrmb(DiamondsOf(player, *product));
    Purse(player).Earn(Msg::EObject_VRmb, push.vrmb());
    Purse(player).Give(config::AwardsOf(*product), push.mutable_awardlist());
    *push.mutable_ii() = CountPurchase(player, *product);
    CountDay(player);
    CountMoney(player, rmb);
    TopUps(player).Count(rmb);
    // Comes after CountMoney, because OpenStarterPacks compares the money spent with this order
    // included. On other channels buying the pack itself sets the time.
    if (GameConfigManager::instance().IsChannelTarn())
        OpenStarterPacks(player);
    else if (productID == GameConfigManager::instance().StarterPackProductID)
        player.data.set_starterpackboughtat(static_cast<int32_t>(engine::Clock::UtcSeconds()));
    OpenPass(player, productID);
    RaiseVip(player, product->vip_exp());

    const auto& info = player.info;
    // Read after all the steps above, so the push carries the totals with this order in them.
    push.set_curvrmb(info.vrmb());
    push.set_accumulatedvrmb(info.accumulatedvrmb());
    push.set_viplevel(info.viplevel());
    push.set_addrmb(rmb);
    push.set_accumulatedrmb(info.accumulatedrmb());
    push.set_dailyaccumulatedrmb(info.dailyaccumulatedrmb());
    push.set_activityaccumulatedrmb(activities(player).ai().accumulatedrmb());
    player.Push(push);
}

}  // namespace server
