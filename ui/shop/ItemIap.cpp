/*
 * Fills one row of the diamond store from a product's record: amount, VIP points, first-purchase
 * bonus, a picture sized by the product, and the buy button.
 */
#include "ui/shop/ItemIap.h"

#include "config/tables/iap.pb.h"
#include "framework/Fill.h"
#include "framework/GetString.h"
#include "player/PlayerData.h"
#include "player/parts/Purchases.h"
#include "ui/widgets/BuyButton.h"

namespace ui {

using framework::GetString;

COMPONENT(ItemIap) {}

// The dearer, the larger the pile; other products have a single stone.
int ItemIap::PileOf(const std::string& productID) {
    constexpr std::pair<std::string_view, int> KPiles[] = {{"com.windmoth.mir.tier60", 6},
                                                           {"com.windmoth.mir.tier50", 5},
                                                           {"com.windmoth.mir.tier20", 4},
                                                           {"com.windmoth.mir.tier10", 3},
                                                           {"com.windmoth.mir.tier5", 2}};
    // The whole id has to match; an id that merely contains a listed one gets the single stone.
    for (auto& [id, stones] : KPiles)
        if (id == productID) return stones;
    return 1;
}

void ItemIap::SetData(const config::RecordRef<Config::iap_Record>& product) {
    // No entry in the purchase map means that the product hasn't been bought yet, which brings up
    // the double badge.
    const bool isFirst = !player::PlayerData::instance().purchases->IapInfoMap.Has(product->id());
    framework::Fill(this)
        .Text("TextVrmb", config::Format("x{0}", product->vrmb()))
        .Text("TextVipExp", VipExpText(product->vip_exp()))
        .Text("TextDouble", GetString("UI_Double", product->product_param()))
        .Shown("ImageDouble", isFirst);
    const auto pile = Need<engine::Node>("ImageIcon");
    // Each child is switched on or off, since the row may have shown another product before. A
    // pile of 3 leaves children 0, 1 and 2 active.
    for (size_t i = 0; i < pile->ChildCount(); ++i)
        pile->Child(i)->SetActive(static_cast<int>(i) < PileOf(product->id()));
    Need<BuyButton>("BtnBuy")->SetData(product->id());
}

}  // namespace ui
