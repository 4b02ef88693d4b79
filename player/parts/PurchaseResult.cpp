// The part of Purchases that takes what a purchase brings.
#include "config/GameConfigManager.h"
#include "config/Thing.h"
#include "config/TimeHelper.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/iap.pb.h"
#include "engine/core/Clock.h"
#include "engine/core/Lists.h"
#include "framework/GetString.h"
#include "player/Change.h"
#include "player/ChannelReports.h"
#include "player/Deeds.h"
#include "player/Numbers.h"
#include "player/PlayerData.h"
#include "player/Post.h"
#include "player/Reports.h"
#include "player/Screens.h"
#include "player/parts/Activities.h"
#include "player/parts/Bag.h"
#include "player/parts/DailyRecharge.h"
#include "player/parts/LevelUps.h"
#include "player/parts/ProductKinds.h"
#include "player/parts/Purchases.h"
#include "player/parts/Quests.h"
#include "player/parts/ServerTime.h"
#include "player/parts/StarterPacks.h"
#include "proto/PlayerRecords.pb.h"
#include "proto/Purchases.pb.h"

using config::GameConfigManager;
using framework::GetString;

namespace player {
namespace {

config::CalendarTime Today() {
    return config::TimeHelper::GetLocalTime(engine::Clock::UtcSeconds());
}

// Takes the price at index 1 as a whole number, while PricesOf gives the entire list. A product
// missing from the table costs 0.
int32_t PriceOf(const Config::iap_Record* product) {
    return product ? Whole(engine::ShownAt(product->price(), 1)) : 0;
}

// In all currencies.
std::vector<float> PricesOf(const Config::iap_Record* product) {
    if (!product) return {};
    return {product->price().begin(), product->price().end()};
}

// Marks the pass as bought in its quest record and closes the form that sold it. Any other product
// leaves before Close, so its own form stays open.
void OpenPass(const std::string& productID) {
    auto& settings = GameConfigManager::instance();
    auto& quests = *PlayerData::instance().quests;
    if (productID == settings.QuestBattlePassProductID)
        Change(quests.LootQuests).set_loopquestisbattlepass(1);
    else if (productID == settings.QuestTrailPassProductID)
        Change(quests.LootQuests2).set_loopquest2isbattlepass(1);
    else
        return;
    Screens::Current().Close(KindOf(productID).form);
}

// The diamonds are put in front for display only: DealIapA hands just the awardlist to the bag,
// and the new balance comes from curvrmb in CountDiamonds. With neither diamonds nor awards a
// plain tip is shown instead.
void ShowGained(const Msg::IapA& msg) {
    std::vector<Msg::LootObject> gained;
    if (msg.vrmb() != 0) gained.push_back(config::Thing(Msg::EObject_VRmb, msg.vrmb()));
    gained.insert(gained.end(), msg.awardlist().begin(), msg.awardlist().end());
    if (gained.empty())
        Screens::Current().ShowTips(GetString("UI_PkgBuySuccess"));
    else
        Screens::Current().ShowGained(gained);
}

// ---------------------------------------------------------------- what has been paid so far

void CountDiamonds(const Msg::IapA& msg, const Config::iap_Record* product) {
    auto& info = Change(PlayerData::instance().PlayerInfo);
    // Has to be asked before the total is overwritten below. With 0 stored and 60 sent, the first
    // charge is reported; at the next purchase 60 is stored and it is not.
    if (info.accumulatedvrmb() == 0) {
        Reports::Current().SendUserSet("first_charge_time", Today());
        Reports::Current().SendUserSet("first_charge_amount", PricesOf(product));
    }
    info.set_vrmb(PlayerData::instance().levelUps->WithoutWaiting(msg.curvrmb()));
    info.set_accumulatedvrmb(msg.accumulatedvrmb());
    Reports::Current().SendUserSet("charge_amount", msg.accumulatedvrmb());
    Reports::Current().SendUserSet("last_recharge_time", Today());
}

// The totals in the message replace the stored ones and are not added to them. The daily recharge
// gets addrmb instead, after the totals are in place.
void CountMoney(const Msg::IapA& msg) {
    auto& player = PlayerData::instance();
    auto& info = Change(player.PlayerInfo);
    info.set_accumulatedrmb(msg.accumulatedrmb());
    info.set_dailyaccumulatedrmb(msg.dailyaccumulatedrmb());
    player.dailyRecharge->RefreshDailyRechargeRookieStatus(msg.addrmb());
    player.dailyRecharge->RefreshDailyRechargeActivityStatus(msg.addrmb());
    // The exchange stores the new total and hands back the old one, so the scan below knows both
    // ends of the step.
    const float before =
        std::exchange(player.activities->ActivityAccumulatedRmb, msg.activityaccumulatedrmb());
    player.activities->ScanActivityAccumulated(before, player.activities->ActivityAccumulatedRmb);
}

void CelebrateVip(int32_t level) {
    Screens::Current().Show("VipUI");
    Reports::Current().SendUserSet("vip_level", level);
    // Sent only when the new level is exactly 1.
    if (level == 1) Reports::Current().SendUserSet("first_vip_level_up", Today());
}

}  // namespace

// ---------------------------------------------------------------- the result

void Purchases::DealIapA(const Msg::IapA& msg) {
    // A refusal ends here with its dialog, before anything is booked. Otherwise the records are
    // brought up to date first, and then come the screens, the notice to listeners and the
    // channel's report, which thus find the finished state.
    if (msg.err()) return Screens::Current().ShowErrDialog(msg.err());
    auto& player = PlayerData::instance();
    auto& info = Change(player.PlayerInfo);
    const std::string& productID = msg.ii().productid();
    auto product = config::CfgMgr::GetRecordById<Config::iap>(productID);

    player.bag->GainObjects(msg.awardlist(), Msg::EObjectSourceType_Iap);
    CountPurchaseDay();
    CountDiamonds(msg, product.get());
    // A copy of the old total, needed because CountMoney overwrites it. UnlockStarterPacks
    // compares it with the new one, and the channel's report takes 0 as a first purchase.
    const float rmbBefore = info.accumulatedrmb();
    UnlockStarterPacks(productID, rmbBefore, msg.accumulatedrmb());
    CountMoney(msg);

    // Compared before the new level is stored; afterwards the two would be equal.
    bool isVipUp = msg.viplevel() > info.viplevel();
    info.set_viplevel(msg.viplevel());
    if (isVipUp) Did(Deed::VipLevelGained);
    // Replaces any earlier record of the product, with its count of purchases. A result without a
    // product id leaves no record.
    if (!productID.empty()) IapInfoMap.Set(productID, std::make_shared<Msg::IapInfo>(msg.ii()));

    OpenPass(productID);
    ReportPayment(productID);
    if (isVipUp) CelebrateVip(info.viplevel());
    ShowGained(msg);
    Post(NotificationMsg::PlayerInfoChange);
    // A product missing from the table is reported with an empty name and with type and price 0.
    // The account is the player id without its last four digits: 123456789 gives 12345.
    ChannelReports::Current().OnPurchase({.orderId = msg.orderid(),
                                          .productId = productID,
                                          .name = product ? GetString(product->name()) : "",
                                          .productType = product ? product->product_type() : 0,
                                          .price = PriceOf(product.get()),
                                          .account = info.id() / 10000,
                                          .isFirst = rmbBefore == 0});
}

// Marks today, counted from the player's creation, as a day with a purchase, but only while the
// starter purchase is shown. A second purchase on the same day sets the same flag again, so the
// number of days stays and no milestone is reported twice.
void Purchases::CountPurchaseDay() {
    if (!IsStarterPurchaseShow()) return;
    int32_t before = StarterPurchaseDays();
    StarterPurchaseDay.Set(PlayerData::instance().serverTime->GetDayFromCreate(), true);
    // Reports the milestones passed by this purchase: going from 2 days to 3 sends "3", going from
    // 3 to 4 sends nothing.
    for (int32_t milestone : {1, 3, 5, 7})
        if (before < milestone && milestone <= StarterPurchaseDays())
            Reports::Current().SendEvent("rookie_recharge", {"finish", std::to_string(milestone)});
}

void Purchases::UnlockStarterPacks(const std::string& productID, float rmbBefore, float rmb) {
    auto& settings = GameConfigManager::instance();
    int32_t now = PlayerData::instance().serverTime->GetCurrentTimestamp();
    // Without this channel the starter pack is a product of its own, and buying it sets the time.
    // With it, the packs open by the total paid, whatever the product was.
    if (!settings.IsChannelTarn()) {
        if (productID == settings.StarterPackProductID) StarterPackBoughtAt = now;
        return;
    }
    // Indexed by pack, so it needs a name for each index below KStarterPacks.
    constexpr const char* KReports[] = {"active_6", "active_30", "active_100"};
    for (int32_t i = 0; i < KStarterPacks; ++i) {
        auto& thresholds = StarterPackThresholds(i);
        // A pack opens only when this purchase carries the total to its first threshold or past
        // it. With a threshold of 30, going from 6 to 36 opens it, and the next purchase starts at
        // 36 and is skipped. One large purchase can open several packs.
        if (thresholds.empty() || rmbBefore >= thresholds[0] || rmb < thresholds[0]) continue;
        this->*KStarterPackBoughtAt[i] = now;
        Reports::Current().SendEvent("first_recharge", {KReports[i], 0});
    }
}

}  // namespace player
