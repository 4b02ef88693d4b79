// The shops: what stands in them, what is bought there, and new goods.
#include <algorithm>
#include <map>
#include <optional>

#include "config/AwardsOf.h"
#include "config/LuaFunc.h"
#include "config/ShopMoney.h"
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
using config::LuaFunc;
using Msg::GetPlayerDataA;
using Msg::PlayerInfo;

namespace server {
namespace {

using Goods = google::protobuf::RepeatedPtrField<Msg::ShopGoods>;

struct Shop {
    Msg::TShopType type;
    Goods* (GetPlayerDataA::*goods)();
    std::optional<Deed> purchase;
    int32_t LuaFunc::*pause;
    int32_t (PlayerInfo::*restockedAt)() const;
    void (PlayerInfo::*setRestockedAt)(int32_t);
};
const Shop KShops[] = {
    {Msg::EShopType_Normal, &GetPlayerDataA::mutable_shopgoodslist, Deed::GoodsBought,
     &LuaFunc::KShopRefreshFreeCD, &PlayerInfo::lastshoprefresh, &PlayerInfo::set_lastshoprefresh},
    {Msg::EShopType_Soul, &GetPlayerDataA::mutable_soulshopgoodslist, Deed::SoulGoodsBought,
     &LuaFunc::KSoulShopRefreshFreeCD, &PlayerInfo::lastsoulshoprefresh,
     &PlayerInfo::set_lastsoulshoprefresh},
    {Msg::EShopType_Lucky,
     &GetPlayerDataA::mutable_luckyshopgoodslist,
     {},
     &LuaFunc::KLuckyShopFreeRefreshCD,
     &PlayerInfo::lastluckyshoprefresh,
     &PlayerInfo::set_lastluckyshoprefresh},
    {Msg::EShopType_Trail,
     &GetPlayerDataA::mutable_trailshopgoodslist,
     {},
     &LuaFunc::KTrailShopRefreshCD,
     &PlayerInfo::lasttrailshoprefreshat,
     &PlayerInfo::set_lasttrailshoprefreshat},
    {Msg::EShopType_Guild, &GetPlayerDataA::mutable_guildshopgoodslist, Deed::GuildGoodsBought,
     &LuaFunc::KGuildShopRefreshCD, &PlayerInfo::lastguildshoprefreshat,
     &PlayerInfo::set_lastguildshoprefreshat},
};
const Shop KLadderShop = {Msg::EShopType_Ladder, &GetPlayerDataA::mutable_laddershopgoodslist};

const Shop& NeedShop(Msg::TShopType type) {
    if (type == Msg::EShopType_Ladder) return KLadderShop;
    const auto shop = std::ranges::find(KShops, type, &Shop::type);
    if (shop == std::end(KShops)) throw Refusal(Msg::ERR_LogicErr);
    return *shop;
}

// One article for each place, from those of the player's stage.
void Restock(Player& player, const Shop& shop) {
    const int32_t stage = player.info.copy().copyid();
    std::map<int32_t, std::vector<int32_t>> offers;
    const auto table = CfgMgr::GetTable<Config::shop_goods>();
    for (auto& record : table->records())
        if (record.shop_type() == shop.type && record.copy_min() <= stage &&
            (!record.copy_max() || stage <= record.copy_max()))
            offers[record.loc()].push_back(record.id());
    auto& goods = *(player.data.*shop.goods)();
    goods.Clear();
    for (auto& [place, ids] : offers) {
        auto& one = *goods.Add();
        one.set_location(place);
        one.set_staticid(ids[engine::Random::Below(static_cast<int>(ids.size()))]);
    }
}

int32_t RestockPrice(const Player& player, Msg::TShopType type) {
    const auto& script = LuaFunc::instance();
    const auto& prices = script.KShopRefreshConsumeVrmb;
    switch (type) {
        case Msg::EShopType_Normal:
            return prices.at(std::min<size_t>(player.info.shoprefreshtimes(), prices.size() - 1));
        case Msg::EShopType_Soul:
            return script.KSoulShopRefreshConsume;
        case Msg::EShopType_Lucky:
            return script.KLuckyShopRefreshConsume;
        case Msg::EShopType_Trail:
            return script.KTrailShopRefreshConsumeVrmb;
        case Msg::EShopType_Guild:
            return script.KGuildShopRefreshConsumeVrmb;
        default:
            throw Refusal(Msg::ERR_LogicErr);
    }
}

const Kept<Msg::NotifyShopAutoRefresh> ladderShop("ladderShop");  // when it was restocked

}  // namespace

CHORE(RestockShops) {
    const int64_t now = engine::Clock::UtcSeconds();
    bool hasChanged = false;
    for (auto& shop : KShops) {
        if (now < int64_t{(player.info.*shop.restockedAt)()} + LuaFunc::instance().*shop.pause)
            continue;
        hasChanged = true;
        Restock(player, shop);
        (player.info.*shop.setRestockedAt)(static_cast<int32_t>(now));
        if (shop.type == Msg::EShopType_Normal) player.info.set_shoprefreshtimes(0);
        Msg::NotifyShopAutoRefresh push;
        push.set_shoptype(shop.type);
        push.set_lastrefreshat(static_cast<int32_t>(now));
        *push.mutable_shopgoodslist() = *(player.data.*shop.goods)();
        player.Push(push);
    }
    return hasChanged;
}

// While he plays, nothing could tell him of it.
CHORE(RestockTheLadder) {
    const int64_t now = engine::Clock::UtcSeconds();
    auto& last = ladderShop(player);
    if (player.hears || WeekOf(last.lastrefreshat()) == WeekOf(now)) return false;
    Restock(player, KLadderShop);
    last.set_lastrefreshat(static_cast<int32_t>(now));
    return true;
}

ANSWER(BuyShopGoodsR, BuyShopGoodsA) {
    const auto& shop = NeedShop(request.shoptype());
    if (shop.type <= Msg::EShopType_Trail) NeedOpen(player, Msg::EGameFunction_Shop);
    auto& goods = *(player.data.*shop.goods)();
    const auto one = std::ranges::find(goods, request.goodslocation(), &Msg::ShopGoods::location);
    const auto record =
        one == goods.end() ? nullptr : CfgMgr::GetRecordById<Config::shop_goods>(one->staticid());
    if (!record) throw Refusal(Msg::ERR_ShopGoodsData);
    if (one->issold()) throw Refusal(Msg::ERR_ShopGoodsIsSold);

    const auto price = static_cast<Msg::TShopPriceType>(record->price_type());
    Purse(player).Take(config::MoneyOf(price), record->price_num());
    Purse::Told told;
    Purse(player).Give(config::AwardsOf(*record, "goods"), &told);
    if (record->buy_type() == 1) {
        one->set_issold(true);
        if (shop.type == Msg::EShopType_Normal) Quests(player).Did(Deed::GoodsSoldOut);
    }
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
    const int32_t price = RestockPrice(player, shop.type);
    Purse(player).Take(
        shop.type == Msg::EShopType_Lucky ? Msg::EObject_LuckyCoin : Msg::EObject_VRmb, price);
    Restock(player, shop);
    if (shop.type == Msg::EShopType_Normal)
        player.info.set_shoprefreshtimes(player.info.shoprefreshtimes() + 1);
    answer.set_shoptype(shop.type);
    answer.set_consume(price);
    *answer.mutable_shopgoodslist() = *(player.data.*shop.goods)();
}

}  // namespace server
