/*
 * Keeps the shops' rules as constant rows, indexed by the number of the shop type, and works out
 * from a row when its goods change and what changing them early costs. Rows point at members of
 * LuaFunc and PlayerInfo instead of holding figures, so each call reads the current ones. A row
 * without a pause gives 0 for both. A second table maps price types to things in the same way.
 */
#include "config/ShopKinds.h"

#include <algorithm>
#include <iterator>

#include "proto/Player.pb.h"

namespace config {
namespace {

using Info = Msg::PlayerInfo;

// By Msg::TShopType.
constexpr ShopKind KShops[] = {
    {.type = Msg::EShopType_NULL},
    {.type = Msg::EShopType_Normal,
     .money = Msg::EObject_VRmb,
     .alsoTakes = Msg::EObject_Money,
     .purchase = Deed::GoodsBought,
     .restockMoney = Msg::EObject_VRmb,
     .pause = &LuaFunc::KShopRefreshFreeCD,
     .restockedAt = &Info::lastshoprefresh,
     .setRestockedAt = &Info::set_lastshoprefresh},
    {.type = Msg::EShopType_Soul,
     .money = Msg::EObject_SoulStone,
     .purchase = Deed::SoulGoodsBought,
     .restockMoney = Msg::EObject_VRmb,
     .price = &LuaFunc::KSoulShopRefreshConsume,
     .pause = &LuaFunc::KSoulShopRefreshFreeCD,
     .restockedAt = &Info::lastsoulshoprefresh,
     .setRestockedAt = &Info::set_lastsoulshoprefresh},
    {.type = Msg::EShopType_Lucky,
     .money = Msg::EObject_LuckyCoin,
     .restockMoney = Msg::EObject_LuckyCoin,
     .price = &LuaFunc::KLuckyShopRefreshConsume,
     .pause = &LuaFunc::KLuckyShopFreeRefreshCD,
     .restockedAt = &Info::lastluckyshoprefresh,
     .setRestockedAt = &Info::set_lastluckyshoprefresh},
    {.type = Msg::EShopType_Trail,
     .money = Msg::EObject_TrailPoint,
     .restockMoney = Msg::EObject_VRmb,
     .price = &LuaFunc::KTrailShopRefreshConsumeVrmb,
     .pause = &LuaFunc::KTrailShopRefreshCD,
     .restockedAt = &Info::lasttrailshoprefreshat,
     .setRestockedAt = &Info::set_lasttrailshoprefreshat},
    {.type = Msg::EShopType_Guild,
     .money = Msg::EObject_GuildCoin,
     .purchase = Deed::GuildGoodsBought,
     .restockMoney = Msg::EObject_VRmb,
     .price = &LuaFunc::KGuildShopRefreshConsumeVrmb,
     .pause = &LuaFunc::KGuildShopRefreshCD,
     .restockedAt = &Info::lastguildshoprefreshat,
     .setRestockedAt = &Info::set_lastguildshoprefreshat},
    {.type = Msg::EShopType_Ladder, .money = Msg::EObject_Reputation},
};
// Checks only the number of rows: two that changed places would still compile, and Of would return
// the wrong shop.
static_assert(std::size(KShops) == Msg::TShopType_ARRAYSIZE);

// By Msg::TShopPriceType.
constexpr Msg::TObjectType KMoney[] = {Msg::EObject_NULL,      Msg::EObject_Money,
                                       Msg::EObject_VRmb,      Msg::EObject_SoulStone,
                                       Msg::EObject_LuckyCoin, Msg::EObject_TrailPoint,
                                       Msg::EObject_GuildCoin, Msg::EObject_Reputation};
static_assert(std::size(KMoney) == Msg::TShopPriceType_ARRAYSIZE);

}  // namespace

std::span<const ShopKind> ShopKind::All() {
    return KShops;
}

const ShopKind& ShopKind::Of(Msg::TShopType type) {
    // The index must be a declared number, or it could read outside the table.
    return KShops[Msg::TShopType_IsValid(type) ? type : Msg::EShopType_NULL];
}

int64_t ShopKind::NextRestock(const Msg::PlayerInfo& player) const {
    // Widened before adding, so the sum can't overflow 32 bits. restockedAt isn't checked: a row
    // that sets pause must set it too.
    return Restocks() ? int64_t{(player.*restockedAt)()} + LuaFunc::instance().*pause : 0;
}

int32_t ShopKind::RestockPrice(const Msg::PlayerInfo& player) const {
    if (!Restocks()) return 0;
    const auto& script = LuaFunc::instance();
    // Of the rows that restock, only EShopType_Normal has no fixed price and goes on to the list.
    if (price) return script.*price;
    const auto& prices = script.KShopRefreshConsumeVrmb;
    const size_t times = player.shoprefreshtimes();
    // Past its end the list's last price stays: with three prices and five restocks, min(5, 2)
    // picks the third. Emptiness is tested first because size() - 1 would wrap around.
    return prices.empty() ? 0 : prices[std::min(times, prices.size() - 1)];
}

Msg::TObjectType MoneyOf(Msg::TShopPriceType price) {
    return KMoney[Msg::TShopPriceType_IsValid(price) ? price : Msg::EShopPriceType_NULL];
}

}  // namespace config
