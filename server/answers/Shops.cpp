// The shops: what stands in them, what is bought there, and new goods.
#include <algorithm>
#include <map>

#include "config/AwardsOf.h"
#include "config/ShopKinds.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/shop_goods.pb.h"
#include "engine/core/Clock.h"
#include "engine/core/Random.h"
#include "proto/Notices.pb.h"
#include "proto/Purchases.pb.h"
#include "server/Answers.h"
#include "server/Chores.h"
#include "server/Purse.h"
#include "server/Quests.h"
#include "server/Unlocks.h"
#include "server/Weeks.h"

using config::CfgMgr;
using config::ShopKind;
using Msg::GetPlayerDataA;

namespace server {
namespace {

using Goods = google::protobuf::RepeatedPtrField<Msg::ShopGoods>;

// The table is indexed by the number of the shop type, so its entries must stand in the order of
// the enum. The first one is a nullptr that must not be called: whoever passes a shop has to be
// sure that its type is a real one.
Goods& GoodsOf(Player& player, const ShopKind& shop) {
    // By Msg::TShopType.
    constexpr Goods* (GetPlayerDataA::*KGoods[])() = {nullptr,
                                                      &GetPlayerDataA::mutable_shopgoodslist,
                                                      &GetPlayerDataA::mutable_soulshopgoodslist,
                                                      &GetPlayerDataA::mutable_luckyshopgoodslist,
                                                      &GetPlayerDataA::mutable_trailshopgoodslist,
                                                      &GetPlayerDataA::mutable_guildshopgoodslist,
                                                      &GetPlayerDataA::mutable_laddershopgoodslist};
    // A new shop type stops the build here until the table has an entry for it. The order of the
    // entries is not checked.
    static_assert(std::size(KGoods) == Msg::TShopType_ARRAYSIZE);
    return *(player.data.*KGoods[shop.type])();
}

// Requests get their shop through here. A type without a shop is refused, which also keeps GoodsOf
// away from its nullptr.
const ShopKind& NeedShop(Msg::TShopType type) {
    const auto& shop = ShopKind::Of(type);
    if (shop.type == Msg::EShopType_NULL) throw Refusal(Msg::ERR_LogicErr);
    return shop;
}

// One article for each place, from those of the player's stage.
void Restock(Player& player, const ShopKind& shop) {
    const int32_t stage = player.info.copy().copyid();
    // Sorted by place, so the goods are later added in the order of their locations.
    std::map<int32_t, std::vector<int32_t>> offers;
    const auto table = CfgMgr::GetTable<Config::shop_goods>();
    // A copy_max of 0 means no upper end: a record with copy_min 10 and copy_max 0 is offered at
    // stage 10 and at all later ones.
    for (auto& record : table->records())
        if (record.shop_type() == shop.type && record.copy_min() <= stage &&
            (!record.copy_max() || stage <= record.copy_max()))
            offers[record.loc()].push_back(record.id());
    auto& goods = GoodsOf(player, shop);
    // The old goods go together with their sold marks, even when nothing is on offer for this
    // stage.
    goods.Clear();
    for (auto& [place, ids] : offers) {
        auto& one = *goods.Add();
        one.set_location(place);
        // A place enters the map with its first id, so the list is not empty here and Below has
        // something to choose from.
        one.set_staticid(ids[engine::Random::Below(static_cast<int>(ids.size()))]);
    }
}

// No goods are for the first stages, where a newcomer is as they come for the first time.
bool OpensEmpty(Player& player, const ShopKind& shop) {
    return GoodsOf(player, shop).empty() && IsOpen(player, Msg::EGameFunction_Shop);
}

const Kept<Msg::NotifyShopAutoRefresh> ladderShop("ladderShop");  // when it was restocked

}  // namespace

CHORE(RestockShops) {
    const int64_t now = engine::Clock::UtcSeconds();
    bool hasChanged = false;
    for (auto& shop : ShopKind::All()) {
        if (!shop.Restocks()) continue;
        // A shop is due by its time, or at once when it is open but still has no goods. The second
        // case spares a new player the wait.
        if (now < shop.NextRestock(player.info) && !OpensEmpty(player, shop)) continue;
        hasChanged = true;
        Restock(player, shop);
        (player.info.*shop.setRestockedAt)(static_cast<int32_t>(now));
        // RefreshShopGoods counts the paid refreshes of the normal shop up, and the restock by
        // time starts that count anew.
        if (shop.type == Msg::EShopType_Normal) player.info.set_shoprefreshtimes(0);
        Msg::NotifyShopAutoRefresh push;
        push.set_shoptype(shop.type);
        push.set_lastrefreshat(static_cast<int32_t>(now));
        *push.mutable_shopgoodslist() = GoodsOf(player, shop);
        player.Push(push);
    }
    return hasChanged;
}

// While he plays, nothing could tell him of it.
CHORE(RestockTheLadder) {
    const int64_t now = engine::Clock::UtcSeconds();
    auto& last = ladderShop(player);
    // Weeks are compared, not a span of time, so the first run in a new week restocks. Before the
    // first restock the time is 0, which lies in a long past week, so that the shop is filled then
    // too.
    if (player.hears || WeekOf(last.lastrefreshat()) == WeekOf(now)) return false;
    Restock(player, ShopKind::Of(Msg::EShopType_Ladder));
    last.set_lastrefreshat(static_cast<int32_t>(now));
    return true;
}

ANSWER(BuyShopGoodsR, BuyShopGoodsA) {
    const auto& shop = NeedShop(request.shoptype());
    // This relies on the order of the enum: the types after Trail, such as guild and ladder, are
    // not bound to the shop's unlocking here.
    if (shop.type <= Msg::EShopType_Trail) NeedOpen(player, Msg::EGameFunction_Shop);
    auto& goods = GoodsOf(player, shop);
    const auto one = std::ranges::find(goods, request.goodslocation(), &Msg::ShopGoods::location);
    // An empty place and an article without a record end in the same refusal. The test for end()
    // must come first, as there is no article to read an id from.
    const auto record =
        one == goods.end() ? nullptr : CfgMgr::GetRecordById<Config::shop_goods>(one->staticid());
    if (!record) throw Refusal(Msg::ERR_ShopGoodsData);
    if (one->issold()) throw Refusal(Msg::ERR_ShopGoodsIsSold);

    const auto price = static_cast<Msg::TShopPriceType>(record->price_type());
    Purse(player).Take(config::MoneyOf(price), record->price_num());
    Purse::Told told;
    Purse(player).Give(config::AwardsOf(*record, "goods"), &told);
    // Goods with buy_type 1 can be bought once until the next restock, as Restock replaces the
    // marked article. Others stay on sale.
    if (record->buy_type() == 1) {
        one->set_issold(true);
        if (shop.type == Msg::EShopType_Normal) Quests(player).Did(Deed::GoodsSoldOut);
    }
    // Not all shops have a deed of their own to count.
    if (shop.purchase) Quests(player).Did(*shop.purchase);
    answer.set_goodslocation(request.goodslocation());
    answer.set_shoptype(shop.type);
    answer.set_pricetype(price);
    answer.set_pricenum(record->price_num());
    *answer.mutable_goods() = told.at(0);
}

ANSWER(RefreshShopGoodsR, RefreshShopGoodsA) {
    const auto& shop = NeedShop(request.shoptype());
    if (shop.type <= Msg::EShopType_Trail) NeedOpen(player, Msg::EGameFunction_Shop);
    if (!shop.Restocks()) throw Refusal(Msg::ERR_LogicErr);
    // Kept from before the count goes up below, so that the answer tells the price that was really
    // taken.
    const int32_t price = shop.RestockPrice(player.info);
    Purse(player).Take(shop.restockMoney, price);
    // Unlike RestockShops, this leaves the time of the last restock as it was.
    Restock(player, shop);
    if (shop.type == Msg::EShopType_Normal)
        player.info.set_shoprefreshtimes(player.info.shoprefreshtimes() + 1);
    answer.set_shoptype(shop.type);
    answer.set_consume(price);
    *answer.mutable_shopgoodslist() = GoodsOf(player, shop);
}

}  // namespace server
