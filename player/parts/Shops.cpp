/*
 * Keeps the goods of the shops and applies what the server reports about them. Fill loads the
 * lists at login; later a restock replaces one list, and a purchase books the goods and the price
 * and may mark an item as sold. ShopKind tells how the shops differ, and KGoods leads from a
 * shop's type to its list.
 */
#include "player/parts/Shops.h"

#include <iterator>

#include "config/ShopKinds.h"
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

using config::ShopKind;

namespace player {
namespace {

using Goods = Records<int32_t, Msg::ShopGoods>;

// By Msg::TShopType.
constexpr Goods Shops::*KGoods[] = {nullptr,
                                    &Shops::ShopGoods,
                                    &Shops::SoulShopGoods,
                                    &Shops::LuckShopGoods,
                                    &Shops::TrailShopGoods,
                                    &Shops::GuildShopGoods,
                                    &Shops::LadderShopGoods};
// A new shop type without a row breaks the build. The order of the rows isn't checked and must
// follow the enum.
static_assert(std::size(KGoods) == Msg::TShopType_ARRAYSIZE);

// The type must have a list, as the null entry can't be followed here. Both callers ask Restocks()
// first.
template <class Messages>
void Restock(const ShopKind& shop, const Messages& goods) {
    Refill((*PlayerData::instance().shops).*KGoods[shop.type], goods, &Msg::ShopGoods::location);
}

// Goods without a record in the table count as not sold once, so they are never marked as sold.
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

// A type without a list gives an empty set, so a caller can look up a location without a test for
// null.
Goods Shops::GoodsOf(Msg::TShopType type) const {
    const auto goods = KGoods[ShopKind::Of(type).type];
    return goods ? this->*goods : Goods();
}

// ---------------------------------------------------------------- what the server tells

PUSH(NotifyShopAutoRefresh) {
    auto& player = PlayerData::instance();
    const auto& shop = ShopKind::Of(msg.shoptype());
    if (shop.Restocks()) {
        Restock(shop, msg.shopgoodslist());
        (Change(player.PlayerInfo).*shop.setRestockedAt)(msg.lastrefreshat());
    }
    // Only the normal shop counts the player's refreshes: RefreshShopGoodsA adds 1 each time, and
    // the automatic restock starts again at 0.
    if (msg.shoptype() == Msg::EShopType_Normal) Change(player.PlayerInfo).set_shoprefreshtimes(0);
}

ACCEPTED(RefreshShopGoodsA) {
    auto& player = PlayerData::instance();
    const auto& shop = ShopKind::Of(msg.shoptype());
    // For a shop that doesn't restock, nothing is charged, counted or posted.
    if (!shop.Restocks()) return;
    Restock(shop, msg.shopgoodslist());
    auto& info = Change(player.PlayerInfo);
    if (shop.type == Msg::EShopType_Normal) info.set_shoprefreshtimes(info.shoprefreshtimes() + 1);
    // VRmb has a booking call of its own; other currencies are consumed as objects. A free
    // refresh, with consume at 0, takes neither path.
    if (msg.consume() > 0 && shop.restockMoney == Msg::EObject_VRmb)
        player.bag->SubVrmb(msg.consume(), Msg::EVRmbSubType_RefreshShopGoods);
    else if (msg.consume() > 0)
        player.bag->ConsumeObject(shop.restockMoney, msg.consume(),
                                  Msg::EObjectConsumeType_BuyShopGoods);
    Post(NotificationMsg::PlayerInfoChange);
}

ACCEPTED(BuyShopGoodsA) {
    auto& player = PlayerData::instance();
    player.bag->GainObject(msg.goods(), Msg::EObjectSourceType_Shop, true);
    // Money is booked by SubMoney and other currencies as objects, while EObject_NULL means there
    // is nothing to take off.
    const auto money = config::MoneyOf(msg.pricetype());
    if (money == Msg::EObject_Money)
        player.bag->SubMoney(msg.pricenum(), Msg::EMoneySubType_BuyShopGoods);
    else if (money != Msg::EObject_NULL)
        player.bag->ConsumeObject(money, msg.pricenum(), Msg::EObjectConsumeType_BuyShopGoods);

    const auto& shop = ShopKind::Of(msg.shoptype());
    const auto goods = player.shops->GoodsOf(shop.type).Get(msg.goodslocation());
    // The goods may be null if the list has nothing at that location; the purchase is booked all
    // the same, only the mark is left out.
    if (goods && IsSoldOnce(*goods)) {
        Change(goods).set_issold(true);
        if (shop.type == Msg::EShopType_Normal) Did(Deed::GoodsSoldOut);
    }
    // Counted for each purchase in a shop that names a deed, whether or not the goods are sold
    // once.
    if (shop.purchase) Did(*shop.purchase);
    Post(NotificationMsg::PlayerInfoChange);
}

}  // namespace player
