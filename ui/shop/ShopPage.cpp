/*
 * Runs one shop's page, whose type can be set by the template or later through SetShop. ShowShop
 * draws the keeper, the purse and the restocking, ShowGoods the articles, and both depend on
 * _shop, so a change of it needs a redraw. Restock asks the server for new goods and then plays
 * its effects.
 */
#include "ui/shop/ShopPage.h"

#include <algorithm>

#include "config/ShopKinds.h"
#include "engine/audio/Audio.h"
#include "framework/Fill.h"
#include "framework/GetString.h"
#include "framework/XConsts.h"
#include "player/Ask.h"
#include "player/PlayerData.h"
#include "player/parts/Shops.h"
#include "proto/Player.pb.h"
#include "proto/PlayerRecords.pb.h"
#include "proto/Purchases.pb.h"
#include "ui/shop/ItemShopGoods.h"
#include "ui/widgets/Countdown.h"
#include "ui/widgets/Motions.h"
#include "ui/widgets/PriceLabel.h"

namespace ui {

using framework::GetString;

COMPONENT(ShopPage) {
    // Lets the template name the shop; OnCreate turns the number into the enum.
    it.Has("shop", &ShopPage::shop);
}

void ShopPage::OnCreate() {
    _shop = static_cast<Msg::TShopType>(shop);
    _list = Need<engine::RecyclingList>("Goods");
    _list->filled.Add(this, [this](engine::Ref<engine::Node> row, int index) {
        row->Need<ItemShopGoods>("")->SetData(_goods[index], _shop);
    });
    OnClick("BtnRefresh", &ShopPage::Restock);
    Draw(&ShopPage::ShowShop);
    Draw(&ShopPage::ShowGoods);
}

void ShopPage::SetShop(Msg::TShopType shop) {
    _shop = shop;
    Redraw();
}

void ShopPage::ShowShop() {
    const auto& kind = config::ShopKind::Of(_shop);
    const auto& player = *player::PlayerData::instance().PlayerInfo;
    const bool isOpen = _shop != Msg::EShopType_NULL, restocks = kind.Restocks();
    framework::Fill(this)
        .Shown("Speech", isOpen)
        .Shown("Next", restocks)
        .Shown("Question", restocks)
        .Shown("BtnRefresh", restocks)
        .Shown("Own", isOpen)
        .Shown("Gold", kind.alsoTakes);
    // The parts are hidden above before this return, so an empty page shows nothing left over from
    // the former shop.
    if (!isOpen) return;
    // The text key ends in the type's number: shop 2 speaks UI_ShopKeeper2.
    framework::Fill(this).Text("Line", GetString("UI_ShopKeeper" + std::to_string(_shop)));
    Need<PriceLabel>("Own")->SetOwned(kind.money);
    if (kind.alsoTakes) Need<PriceLabel>("Gold")->SetOwned(kind.alsoTakes);
    // What follows belongs to restocking alone, and its parts are hidden for a shop without it.
    if (!restocks) return;
    Need<Countdown>("Next/Time")->SetEnd(kind.NextRestock(player));
    Need<PriceLabel>("RestockPrice")->SetPrice(kind.restockMoney, kind.RestockPrice(player));
}

void ShopPage::ShowGoods() {
    _goods.clear();
    for (auto& [place, goods] : player::PlayerData::instance().shops->GoodsOf(_shop))
        _goods.push_back(goods);
    // Sorted by location, so that the rows don't depend on the order in which the shop's map
    // yields them.
    std::ranges::sort(_goods, {}, [](auto& goods) { return goods->location(); });
    _list->SetCount(static_cast<int>(_goods.size()));
}

engine::Routine ShopPage::Restock() {
    Msg::RefreshShopGoodsR wish;
    wish.set_shoptype(_shop);
    // The page may have closed during the wait, in which case there is nothing left to play the
    // sound and the sparkle for.
    if (!co_await player::Answer<Msg::RefreshShopGoodsA>(wish) || !IsStillOpen()) co_return;
    engine::Audio::Play(framework::XConsts::KSoundEffect_WheelRefresh);
    Sparkle(Need<engine::Node>("PSRefresh"));
}

}  // namespace ui
