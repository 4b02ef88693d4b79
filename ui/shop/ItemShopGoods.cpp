/*
 * Shows one article of a shop and buys it. SetData keeps the article and its shop and asks for a
 * redraw; Show looks up the static record for contents and price, and Buy sends the place of the
 * article in the shop.
 */
#include "ui/shop/ItemShopGoods.h"

#include "config/AwardsOf.h"
#include "config/ShopKinds.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/shop_goods.pb.h"
#include "framework/Fill.h"
#include "player/Ask.h"
#include "proto/PlayerRecords.pb.h"
#include "proto/Purchases.pb.h"
#include "ui/widgets/ItemCommonObject.h"
#include "ui/widgets/PriceLabel.h"

namespace ui {

COMPONENT(ItemShopGoods) {}

void ItemShopGoods::OnCreate() {
    OnClick("BtnBuy", &ItemShopGoods::Buy);
    Draw(&ItemShopGoods::Show);
}

void ItemShopGoods::SetData(const player::Kept<Msg::ShopGoods>& goods, Msg::TShopType shop) {
    _goods = goods;
    _shop = shop;
    Redraw();
}

// One that the tables don't know isn't sold.
void ItemShopGoods::Show() {
    // Null both without an article and without a record for it; either way the object and the
    // button are hidden.
    const auto record =
        _goods ? config::CfgMgr::GetRecordById<Config::shop_goods>(_goods->staticid()) : nullptr;
    const bool isSold = _goods && _goods->issold();
    framework::Fill(this)
        .Shown("Object", bool(record))
        .Shown("BtnBuy", record && !isSold)
        .Shown("Sold", isSold)
        .Shown("BackSoon", isSold);
    if (!record) return;
    const auto things = config::AwardsOf(*record, "goods");
    // Only the first of the awards is displayed.
    if (!things.empty()) Need<ItemCommonObject>("Object")->SetData(things.front(), true);
    Need<PriceLabel>("BtnBuy")->SetPrice(
        config::MoneyOf(static_cast<Msg::TShopPriceType>(record->price_type())),
        record->price_num());
}

engine::Routine ItemShopGoods::Buy() {
    if (!_goods || _goods->issold()) co_return;
    Msg::BuyShopGoodsR wish;
    wish.set_shoptype(_shop);
    // The request names the article by shop and location, not by its static id.
    wish.set_goodslocation(_goods->location());
    const auto end = co_await player::Answer<Msg::BuyShopGoodsA>(wish);
    // What is shown as gained comes from the answer, not from the table.
    if (end) player::Screens::Current().ShowGained({end->goods()});
}

}  // namespace ui
