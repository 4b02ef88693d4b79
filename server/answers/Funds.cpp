// Funds: bought once, they pay a step each time that the player has come so far.
#include <algorithm>

#include "config/AwardsOf.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/iap.pb.h"
#include "config/tables/iap_package.pb.h"
#include "proto/Purchases.pb.h"
#include "server/Answers.h"
#include "server/Purse.h"

using config::CfgMgr;

namespace server {
namespace {

// Each purchase is looked up in the iap table, and one whose product has no record there doesn't
// count. The fund must match as product_param, and the product must be a package.
bool HasBought(const Player& player, int32_t fund) {
    return std::ranges::any_of(player.data.iapinfolist(), [&](auto& purchase) {
        const auto product = CfgMgr::GetRecordById<Config::iap>(purchase.productid());
        return product && product->product_param() == fund &&
               product->product_type() == Msg::EIapType_Package;
    });
}

// The copy and challenge funds take the stored id less one: a copyid of 13 meets a condition of
// 12, but not one of 13. A fund of another type goes by the player's level.
int32_t ProgressIn(const Player& player, int32_t fund) {
    switch (fund) {
        case Msg::EPackageType_Copy:
        case Msg::EPackageType_Copy2:
            return player.info.copy().copyid() - 1;
        case Msg::EChannelType_Challenge:
        case Msg::EChannelType_Challenge2:
            return player.info.challengecopyid() - 1;
        default:
            return player.info.level();
    }
}

}  // namespace

ANSWER(IapPackageRewardR, IapPackageRewardA) {
    const auto step = CfgMgr::GetRecordById<Config::iap_package>(request.id());
    if (!step || !HasBought(player, step->type()) ||
        ProgressIn(player, step->type()) < step->condition())
        throw Refusal(Msg::ERR_LogicErr);
    auto& taken = *player.data.mutable_iappkggetstate();
    if (taken[step->id()]) throw Refusal(Msg::ERR_AwardReceived);
    // Marked before the gift is paid, so that a second request for the same step ends in
    // ERR_AwardReceived.
    taken[step->id()] = true;
    Purse(player).Give(config::AwardsOf(*step), answer.mutable_awardlist());
    *answer.mutable_iappkggetstate() = taken;
}

}  // namespace server
