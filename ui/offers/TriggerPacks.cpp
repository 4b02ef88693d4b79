// Packs that come up once the player has reached a chapter, a level or a floor of the tower.
#include "config/MessageExtend.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/iap.pb.h"
#include "player/PlayerData.h"
#include "player/parts/Purchases.h"
#include "player/parts/ServerTime.h"
#include "player/parts/Unlocks.h"
#include "ui/offers/Offer.h"

namespace ui {

using player::PlayerData;

namespace {

// The default serves the third kind that TriggerPacks asks for, and would serve an unknown kind
// too.
constexpr const char* IconOf(int32_t activation) {
    switch (activation) {
        case Msg::EIapActivationType_Copy:
            return "Icons/boots";
        case Msg::EIapActivationType_Level:
            return "Icons/stronger";
        default:
            return "Icons/trophy";
    }
}

}  // namespace

OfferList TriggerPacks() {
    const auto& player = PlayerData::instance();
    if (!player.unlocks->IsGameFunctionEnable(Msg::EGameFunction_IAP)) return {};
    OfferList packs;
    // Going through the whole list once per kind groups the packs: chapters first, then levels,
    // then challenges. Within a kind the order of IapPackActivationList stays.
    for (int32_t activation : {Msg::EIapActivationType_Copy, Msg::EIapActivationType_Level,
                               Msg::EIapActivationType_Challenge})
        for (auto& [id, start] : player.purchases->IapPackActivationList) {
            const auto pack = config::CfgMgr::GetRecordById<Config::iap>(id);
            // Left out are ids that the table doesn't know, products that aren't sold just once,
            // packs of another kind, which get their own round, and those already bought. The test
            // for a missing record must stay first, as the next ones read it.
            if (!pack || pack->product_type() != Msg::EIapType_Once ||
                pack->activate_type() != activation || player.purchases->IapInfoMap.Has(id))
                continue;
            // Added in 64 bits. Start 1700000000 and duration 86400 give the end 1700086400.
            const int64_t end = int64_t{start} + pack->duration();
            if (player.serverTime->LeftUntil(end) < 0) continue;
            auto& offer =
                packs.emplace_back(Sold(id, {.title = config::MessageExtend::GetIapName(*pack),
                                             .icon = IconOf(activation),
                                             .page = "TriggerPackPage",
                                             .end = end}));
            // The last entry that Sold has put into reported is replaced by the pack's id; back()
            // needs at least one entry there.
            offer.reported.back() = id;
        }
    return packs;
}

}  // namespace ui
