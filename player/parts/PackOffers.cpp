// The part of Purchases that offers packs by itself, one at a time.
#include <algorithm>

#include "config/GameConfigManager.h"
#include "config/LuaFunc.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/iap.pb.h"
#include "player/PlayerData.h"
#include "player/Pushes.h"
#include "player/parts/ProductKinds.h"
#include "player/parts/Purchases.h"
#include "player/parts/ServerTime.h"
#include "player/parts/Unlocks.h"
#include "proto/Purchases.pb.h"

namespace player {
namespace {

using Product = config::RecordRef<Config::iap_Record>;

const config::GameConfigManager& Build() {
    return config::GameConfigManager::instance();
}

// The maker's builds remind of all their packs until the middle one is open.
bool IsStarterPackOffered(const Purchases& purchases) {
    const auto& pack = Build().StarterPackProductID;
    if (Build().IsChannelTarn()) return !purchases.IsStarterPackUnlock(1);
    // Other builds offer it while it has time left and IapInfoMap doesn't list it.
    return purchases.GetIapLeftTime(pack) >= 1 && !purchases.IapInfoMap.Has(pack);
}

// What the player has done has brought it up, and it can be bought once.
bool ComesUp(const Product& product) {
    // The record is tested first, since an id without a table row gives an empty one.
    return product && product->product_type() == Msg::EIapType_Once &&
           product->activate_type() >= 2 && product->activate_type() <= 4;
}

}  // namespace

void Purchases::CheckIapToShowWhenEnterGame() {
    auto& player = PlayerData::instance();
    if (!player.unlocks->IsGameFunctionEnable(Msg::EGameFunction_City) || !Build().IsCanRecharge())
        return;
    // The starter pack goes before all activated packs, so the search below isn't even begun.
    if (IsStarterPackOffered(*this)) {
        iapPackToShow = Build().StarterPackProductID;
        return;
    }
    const int64_t now = player.serverTime->GetCurrentTimestamp();
    Product best;
    for (auto& [id, begin] : IapPackActivationList) {
        const auto product = config::CfgMgr::GetRecordById<Config::iap>(id);
        // The last moment still counts: a pack begun at 1000 with a duration of 600 is offered at
        // 1600 and skipped at 1601.
        if (IapInfoMap.Has(id) || !ComesUp(product) || begin + product->duration() < now) continue;
        // The highest required VIP level wins. On a tie the earlier one in the list stays: of 2, 5
        // and 5 it is the first 5.
        if (!best || product->activate_req_vip() > best->activate_req_vip()) best = product;
    }
    // If none fits, an offer that was set before remains.
    if (best) iapPackToShow = best->id();
}

void Purchases::OfferAfterStage(int32_t passedCopy) {
    auto& unlocks = *PlayerData::instance().unlocks;
    // Only passing this very stage brings the offer, not a later one. If both stages are the same,
    // the second check wins and the summons are shown.
    if (passedCopy == unlocks.GetGameFunctionUnlockCopy(Msg::EGameFunction_IAP))
        iapPackToShow = Build().StarterPackProductID;
    if (passedCopy == config::LuaFunc::instance().KStarterSummonTenUnlockCopy)
        iapPackToShow = KStarterSummons;
}

PUSH(NotifyIapPackActivation) {
    auto& purchases = *PlayerData::instance().purchases;
    // The first activation time is kept, so a repeated push doesn't prolong the pack, though it
    // can bring it up again below.
    if (!purchases.IapPackActivationList.Has(msg.iapid()))
        purchases.IapPackActivationList.Set(msg.iapid(), msg.activatetime());
    // A pack that doesn't come up by itself is still recorded above, but it doesn't displace the
    // current offer.
    if (ComesUp(config::CfgMgr::GetRecordById<Config::iap>(msg.iapid())))
        purchases.iapPackToShow = msg.iapid();
}

}  // namespace player
