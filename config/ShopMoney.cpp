/*
 * Translates a shop's price type into the thing that is paid, by a table indexed with the type's
 * number.
 */
#include "config/ShopMoney.h"

#include <iterator>

#include "proto/Enums.pb.h"

namespace config {
namespace {

// By Msg::TShopPriceType.
constexpr Msg::TObjectType KMoney[] = {Msg::EObject_NULL,      Msg::EObject_Money,
                                       Msg::EObject_VRmb,      Msg::EObject_SoulStone,
                                       Msg::EObject_LuckyCoin, Msg::EObject_TrailPoint,
                                       Msg::EObject_GuildCoin, Msg::EObject_Reputation};
// A new price type stops the build until it has an entry; the order of entries isn't checked.
static_assert(std::size(KMoney) == Msg::TShopPriceType_ARRAYSIZE);

}  // namespace

Msg::TObjectType MoneyOf(Msg::TShopPriceType price) {
    return KMoney[Msg::TShopPriceType_IsValid(price) ? price : Msg::EShopPriceType_NULL];
}

}  // namespace config
