// Products that come up for a limited time, once the player has done what their row asks for.
#include "config/tables/CfgMgr.h"
#include "config/tables/iap.pb.h"
#include "engine/core/Clock.h"
#include "proto/Maps.h"
#include "proto/Purchases.pb.h"
#include "server/Chores.h"
#include "server/Unlocks.h"

namespace server {
namespace {

// Finds the products that come up for a player now and tells the client of them. The chore walks
// the whole product table, passes over what already has an entry in the activation list or what
// ComesUp turns down, and notes and pushes the rest. That list is its only memory: a product comes
// up once for as long as its entry stays there.
constexpr int32_t KStagesOfChapter = 100;

bool ComesUp(const Player& player, const Config::iap::Record& product) {
    auto& info = player.info;
    const int32_t wanted = product.activate_param();
    if (info.viplevel() < product.activate_req_vip()) return false;
    switch (product.activate_type()) {
        case Msg::EIapActivationType_Copy:
            // The whole-number division gives the chapter: for a wanted 2, stage 299 gives 2 and
            // isn't enough, while 300 gives 3 and is.
            return info.copy().copyid() / KStagesOfChapter > wanted;
        case Msg::EIapActivationType_Level:
            return info.level() >= wanted;
        case Msg::EIapActivationType_Challenge:
            return info.challengecopyid() > wanted;
        case Msg::EIapActivationType_Function:
            return IsOpen(player, static_cast<Msg::TGameFunction>(wanted));
        default:
            return false;
    }
}

}  // namespace

CHORE(OfferProducts) {
    bool hasOffered = false;
    const auto products = config::CfgMgr::GetTable<Config::iap>();
    for (auto& product : products->records()) {
        auto& begun = *player.data.mutable_iapactivationlist();
        if (proto::EntryOf(std::as_const(begun), product.id()) || !ComesUp(player, product))
            continue;
        Msg::NotifyIapPackActivation push;
        push.set_iapid(product.id());
        push.set_activatetime(static_cast<int32_t>(engine::Clock::UtcSeconds()));
        // The entry and the push carry the same time, so client and server count from the same
        // second.
        proto::EntryFor(&begun, push.iapid())->set_value(push.activatetime());
        player.Push(push);
        hasOffered = true;
    }
    return hasOffered;
}

}  // namespace server
