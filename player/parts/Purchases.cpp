/*
 * Keeps what the player has bought and claimed, and answers from it what can still be bought,
 * which timed offers run and which awards wait. Fill sets this state at login; later answers and
 * pushes change parts of it, and the result of a purchase goes on to DealIapA. Most questions join
 * the stored state with a row of the config tables, so a product that has left the tables mostly
 * counts as not there.
 */
#include "player/parts/Purchases.h"

#include <algorithm>

#include "config/GameConfigManager.h"
#include "config/LuaFunc.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/iap.pb.h"
#include "config/tables/iap_package.pb.h"
#include "engine/core/Lists.h"
#include "player/Change.h"
#include "player/PlayerData.h"
#include "player/Pushes.h"
#include "player/Refill.h"
#include "player/parts/Bag.h"
#include "player/parts/ProductKinds.h"
#include "player/parts/RedDots.h"
#include "player/parts/ServerTime.h"
#include "player/parts/Unlocks.h"
#include "proto/Maps.h"
#include "proto/Player.pb.h"
#include "proto/PlayerData.pb.h"
#include "proto/PlayerRecords.pb.h"
#include "proto/Purchases.pb.h"

using config::CfgMgr;
using config::GameConfigManager;
using config::LuaFunc;

namespace player {
namespace {

// Whether the player has come as far as this step of a fund asks.
bool IsReached(const Config::iap_package_Record& step) {
    // Stages must lie beyond the condition, while a level need only equal it: a condition of 10
    // asks for copyid 11 but for level 10. A step of any other type is never reached.
    auto& info = *PlayerData::instance().PlayerInfo;
    switch (step.type()) {
        case Msg::EPackageType_Copy:
        case Msg::EPackageType_Copy2:
            return info.copy().copyid() > step.condition();
        case Msg::EChannelType_Challenge:
        case Msg::EChannelType_Challenge2:
            return info.challengecopyid() > step.condition();
        case Msg::EPackageType_Level:
            return info.level() >= step.condition();
        default:
            return false;
    }
}

// Looks for a step of the product's fund that is unclaimed and passes the test in counts. Steps
// belong to the product whose product_param equals their type, and are claimed by their id. An
// unknown product has no open step.
template <class Counts>
bool HasOpenStep(const std::string& productID, const std::vector<bool>& claimed, Counts counts) {
    auto product = CfgMgr::GetRecordById<Config::iap>(productID);
    if (!product) return false;
    return std::ranges::any_of(CfgMgr::GetTable<Config::iap_package>()->records(), [&](auto& step) {
        return step.type() == product->product_param() && !engine::ShownAt(claimed, step.id()) &&
               counts(step);
    });
}

}  // namespace

// Replaces everything that the message carries. iapPackToShow is not among it and keeps its value.
void Purchases::Fill(const Msg::GetPlayerDataA& msg) {
    Refill(IapInfoMap, msg.iapinfolist(), &Msg::IapInfo::productid);
    IapPackActivationList = proto::ToMap(msg.iapactivationlist());
    IapPkgGetState = {msg.iappkggetstate().begin(), msg.iappkggetstate().end()};
    StarterPackBoughtAt = msg.starterpackboughtat();
    StarterPackBoughtAt1 = msg.starterpackboughtat1();
    StarterPackBoughtAt2 = msg.starterpackboughtat2();
    StarterPackAwardGet = proto::ToMap(msg.starterpackawardget());
    StarterPackAwardGet1 = proto::ToMap(msg.starterpackawardget1());
    StarterPackAwardGet2 = proto::ToMap(msg.starterpackawardget2());
    StarterPurchaseEndAt = static_cast<int32_t>(msg.newplayerpayendtime());
    StarterPurchaseDay = proto::ToMap(msg.newplayerpaydays());
    StarterPurchaseAwardGet = proto::ToMap(msg.newplayerpaygets());
    VipAwardGet = proto::ToMap(msg.vipawardget());
    VipPackBought = proto::ToMap(msg.vippackbought());
}

// Hands out the stored records themselves and not copies, which is how AllowAgain changes the map
// through them. Purchases whose product is no longer in the table are left out.
std::vector<Kept<Msg::IapInfo>> Purchases::PurchasesOf(int32_t productType) const {
    std::vector<Kept<Msg::IapInfo>> purchases;
    for (auto& [productID, info] : IapInfoMap) {
        auto product = CfgMgr::GetRecordById<Config::iap>(productID);
        if (product && product->product_type() == productType) purchases.push_back(info);
    }
    return purchases;
}

// With a limit of 3, one purchase leaves 2, none at all leaves 3, and five leave 0 rather than -2.
int32_t Purchases::TimesLeft(const std::string& productID, int32_t limit) const {
    const auto purchase = IapInfoMap.Get(productID);
    return std::max(limit - (purchase ? purchase->times() : 0), 0);
}

// Only the count goes back to 0. The record stays, so IapInfoMap.Has still tells that the product
// was once bought.
void Purchases::AllowAgain(int32_t productType) {
    for (auto& purchase : PurchasesOf(productType)) Change(purchase).set_times(0);
}

void Purchases::AllowAgain(const std::string& productID) {
    if (auto purchase = IapInfoMap.Get(productID)) Change(purchase).set_times(0);
}

// ---------------------------------------------------------------- timed offers

int32_t Purchases::GetIapLeftTime(const std::string& productID) const {
    // An offer that was never activated has no start and so no time left. The end is start plus
    // duration, 1000 and 600 giving 1600, added in 64 bits so that the sum cannot overflow.
    auto start = IapPackActivationList.Find(productID);
    auto product = start ? CfgMgr::GetRecordById<Config::iap>(productID) : nullptr;
    return product
               ? PlayerData::instance().serverTime->LeftUntil(int64_t{*start} + product->duration())
               : 0;
}

bool Purchases::IsLuxuryStarterPackShow() const {
    auto& packs = GameConfigManager::instance().SuperStarterPackProductID;
    return std::ranges::any_of(packs, [this](auto& productID) {
        return GetIapLeftTime(productID) > 0 && !IapInfoMap.Has(productID);
    });
}

// ---------------------------------------------------------------- funds

AwardState Purchases::StateOf(const Config::iap_package_Record& step) const {
    // Claimed goes before reached, so a step once taken stays Taken. Whether the fund itself was
    // bought is not asked here; CheckIapPkgGetState does that.
    if (engine::ShownAt(IapPkgGetState, step.id())) return AwardState::Taken;
    return IsReached(step) ? AwardState::Ready : AwardState::Locked;
}

bool Purchases::IsIapPkgAllGet(const std::string& productID) const {
    // The test lets each step pass, so an unclaimed step counts even if the player has not reached
    // it yet.
    return !HasOpenStep(productID, IapPkgGetState, [](auto&) { return true; });
}

bool Purchases::CheckIapPkgGetState(const std::string& productID) const {
    return IapInfoMap.Has(productID) && HasOpenStep(productID, IapPkgGetState, IsReached);
}

ACCEPTED(IapPackageRewardA) {
    auto& player = PlayerData::instance();
    player.bag->GainObjects(msg.awardlist(), Msg::EObjectSourceType_IapPackage);
    // The answer carries the state of the steps as a whole, so it replaces the old list.
    player.purchases->IapPkgGetState = {msg.iappkggetstate().begin(), msg.iappkggetstate().end()};
}

// ---------------------------------------------------------------- VIP

int32_t Purchases::GetGainFreeVrmbLeftTime() const {
    auto& player = PlayerData::instance();
    // The last gain plus the waiting time, held at 0 once that moment is past.
    return std::max(player.serverTime->LeftUntil(int64_t{player.PlayerInfo->lastgainfreevrmb()} +
                                                 LuaFunc::instance().KFreeVrmbCD),
                    0);
}

bool Purchases::CheckVipAward() const {
    int32_t vipLevel = PlayerData::instance().PlayerInfo->viplevel();
    // Levels count from 1, so a player at VIP level 0 has no award waiting. At level 3 with 1 and
    // 2 claimed, level 3 makes this true.
    for (int32_t level = 1; level <= vipLevel; ++level)
        if (!VipAwardGet.Get(level)) return true;
    return false;
}

bool Purchases::IsIgnoreAd() const {
    auto& player = PlayerData::instance();
    return player.unlocks->IsGameFunctionEnable(Msg::EGameFunction_IAP) &&
           player.PlayerInfo->viplevel() >= player.GameConf->vipignoreadlevel();
}

// ---------------------------------------------------------------- what the server tells

// It tells its refusal itself: who asks with it does so with Refusal::ToldByCaller.
PUSH(IapA) {
    // Refusals come through here as well; DealIapA looks at err before anything else.
    PlayerData::instance().purchases->DealIapA(msg);
}

ACCEPTED(GiftCodeAwardA) {
    PlayerData::instance().bag->GainObjects(msg.awardlist(), Msg::EObjectSourceType_GiftCode);
}

PUSH(NotifyResetIapTimes) {
    PlayerData::instance().purchases->AllowAgain(msg.iaptype());
}

}  // namespace player
