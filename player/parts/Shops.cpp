#include "player/parts/Shops.h"

#include <algorithm>
#include <optional>

#include "config/LuaFunc.h"
#include "config/ShopMoney.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/shop_goods.pb.h"
#include "player/Change.h"
#include "player/Deeds.h"
#include "player/PlayerData.h"
#include "player/Post.h"
#include "player/Pushes.h"
#include "player/Refill.h"
#include "player/parts/Bag.h"
#include "proto/Notices.pb.h"
#include "proto/Player.pb.h"
#include "proto/PlayerData.pb.h"
#include "proto/Purchases.pb.h"

using config::LuaFunc;
using Msg::PlayerInfo;

namespace player {
namespace {

using Goods = Records<int32_t, Msg::ShopGoods>;

struct Shop {
    Msg::TShopType type;
    Goods Shops::*goods;
    Msg::TObjectType money;
    std::optional<Deed> purchase = {};

    // The ladder's goods change at a login only.
    Msg::TObjectType restockMoney{};
    int32_t LuaFunc::*price = nullptr;  // none: it rises with each time
    int32_t LuaFunc::*pause = nullptr;
    int32_t (PlayerInfo::*restockedAt)() const = nullptr;
    void (PlayerInfo::*setRestockedAt)(int32_t) = nullptr;
};

const Shop KShops[] = {
    {Msg::EShopType_Normal, &Shops::ShopGoods, Msg::EObject_VRmb, Deed::GoodsBought,
     Msg::EObject_VRmb, nullptr, &LuaFunc::KShopRefreshFreeCD, &PlayerInfo::lastshoprefresh,
     &PlayerInfo::set_lastshoprefresh},
    {Msg::EShopType_Soul, &Shops::SoulShopGoods, Msg::EObject_SoulStone, Deed::SoulGoodsBought,
     Msg::EObject_VRmb, &LuaFunc::KSoulShopRefreshConsume, &LuaFunc::KSoulShopRefreshFreeCD,
     &PlayerInfo::lastsoulshoprefresh, &PlayerInfo::set_lastsoulshoprefresh},
    {Msg::EShopType_Lucky,
     &Shops::LuckShopGoods,
     Msg::EObject_LuckyCoin,
     {},
     Msg::EObject_LuckyCoin,
     &LuaFunc::KLuckyShopRefreshConsume,
     &LuaFunc::KLuckyShopFreeRefreshCD,
     &PlayerInfo::lastluckyshoprefresh,
     &PlayerInfo::set_lastluckyshoprefresh},
    {Msg::EShopType_Trail,
     &Shops::TrailShopGoods,
     Msg::EObject_TrailPoint,
     {},
     Msg::EObject_VRmb,
     &LuaFunc::KTrailShopRefreshConsumeVrmb,
     &LuaFunc::KTrailShopRefreshCD,
     &PlayerInfo::lasttrailshoprefreshat,
     &PlayerInfo::set_lasttrailshoprefreshat},
    {Msg::EShopType_Guild, &Shops::GuildShopGoods, Msg::EObject_GuildCoin, Deed::GuildGoodsBought,
     Msg::EObject_VRmb, &LuaFunc::KGuildShopRefreshConsumeVrmb, &LuaFunc::KGuildShopRefreshCD,
     &PlayerInfo::lastguildshoprefreshat, &PlayerInfo::set_lastguildshoprefreshat},
    {Msg::EShopType_Ladder, &Shops::LadderShopGoods, Msg::EObject_Reputation},
};

const Shop* Find(Msg::TShopType type) {
    const auto shop = std::ranges::find(KShops, type, &Shop::type);
    return shop == std::end(KShops) ? nullptr : shop;
}

const Shop* FindRestocking(Msg::TShopType type) {
    const auto shop = Find(type);
    return shop && shop->pause ? shop : nullptr;
}

template <class Messages>
void Restock(const Shop& shop, const Messages& goods) {
    Refill((*PlayerData::instance().shops).*shop.goods, goods, &Msg::ShopGoods::location);
}

bool IsSoldOnce(const Msg::ShopGoods& goods) {
    const auto record = config::CfgMgr::GetRecordById<Config::shop_goods>(goods.staticid());
    return record && record->buy_type() == 1;
}

}  // namespace

void Shops::Fill(const Msg::GetPlayerDataA& msg) {
    Refill(ShopGoods, msg.shopgoodslist(), &Msg::ShopGoods::location);
    Refill(SoulShopGoods, msg.soulshopgoodslist(), &Msg::ShopGoods::location);
    Refill(LuckShopGoods, msg.luckyshopgoodslist(), &Msg::ShopGoods::location);
    Refill(TrailShopGoods, msg.trailshopgoodslist(), &Msg::ShopGoods::location);
    Refill(GuildShopGoods, msg.guildshopgoodslist(), &Msg::ShopGoods::location);
    Refill(LadderShopGoods, msg.laddershopgoodslist(), &Msg::ShopGoods::location);
}

Goods Shops::GoodsOf(Msg::TShopType type) const {
    const auto shop = Find(type);
    return shop ? this->*shop->goods : Goods();
}

Msg::TObjectType Shops::MoneyOf(Msg::TShopType type) {
    const auto shop = Find(type);
    return shop ? shop->money : Msg::EObject_NULL;
}

// ---------------------------------------------------------------- new goods

bool Shops::Restocks(Msg::TShopType type) {
    return FindRestocking(type);
}

int64_t Shops::NextRestock(Msg::TShopType type) {
    const auto shop = FindRestocking(type);
    if (!shop) return 0;
    return int64_t{((*PlayerData::instance().PlayerInfo).*shop->restockedAt)()} +
           LuaFunc::instance().*shop->pause;
}

Msg::TObjectType Shops::RestockMoney(Msg::TShopType type) {
    const auto shop = Find(type);
    return shop ? shop->restockMoney : Msg::EObject_NULL;
}

int32_t Shops::RestockPrice(Msg::TShopType type) {
    const auto shop = FindRestocking(type);
    if (!shop) return 0;
    const auto& script = LuaFunc::instance();
    if (shop->price) return script.*shop->price;
    const auto& prices = script.KShopRefreshConsumeVrmb;
    const size_t times = PlayerData::instance().PlayerInfo->shoprefreshtimes();
    return prices.empty() ? 0 : prices[std::min(times, prices.size() - 1)];
}

// ---------------------------------------------------------------- what the server tells

PUSH(NotifyShopAutoRefresh) {
    auto& player = PlayerData::instance();
    if (const auto shop = FindRestocking(msg.shoptype())) {
        Restock(*shop, msg.shopgoodslist());
        (Change(player.PlayerInfo).*shop->setRestockedAt)(msg.lastrefreshat());
    }
    if (msg.shoptype() == Msg::EShopType_Normal) Change(player.PlayerInfo).set_shoprefreshtimes(0);
}

ACCEPTED(RefreshShopGoodsA) {
    auto& player = PlayerData::instance();
    const auto shop = FindRestocking(msg.shoptype());
    if (!shop) return;
    Restock(*shop, msg.shopgoodslist());
    auto& info = Change(player.PlayerInfo);
    if (shop->type == Msg::EShopType_Normal) info.set_shoprefreshtimes(info.shoprefreshtimes() + 1);
    if (msg.consume() > 0 && shop->restockMoney == Msg::EObject_VRmb)
        player.bag->SubVrmb(msg.consume(), Msg::EVRmbSubType_RefreshShopGoods);
    else if (msg.consume() > 0)
        player.bag->ConsumeObject(shop->restockMoney, msg.consume(),
                                  Msg::EObjectConsumeType_BuyShopGoods);
    Post(NotificationMsg::PlayerInfoChange);
}

ACCEPTED(BuyShopGoodsA) {
    auto& player = PlayerData::instance();
    player.bag->GainObject(msg.goods(), Msg::EObjectSourceType_Shop, true);
    const auto money = config::MoneyOf(msg.pricetype());
    if (money == Msg::EObject_Money)
        player.bag->SubMoney(msg.pricenum(), Msg::EMoneySubType_BuyShopGoods);
    else if (money != Msg::EObject_NULL)
        player.bag->ConsumeObject(money, msg.pricenum(), Msg::EObjectConsumeType_BuyShopGoods);

    const auto shop = Find(msg.shoptype());
    const auto goods = shop ? ((*player.shops).*shop->goods).Get(msg.goodslocation()) : nullptr;
    if (goods && IsSoldOnce(*goods)) {
        Change(goods).set_issold(true);
        if (shop->type == Msg::EShopType_Normal) Did(Deed::GoodsSoldOut);
    }
    if (shop && shop->purchase) Did(*shop->purchase);
    Post(NotificationMsg::PlayerInfoChange);
}

}  // namespace player
