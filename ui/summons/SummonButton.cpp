/*
 * Fills a summon button from a wish, which supplies its price, its label and its red dot.
 */
#include "ui/summons/SummonButton.h"

#include "framework/Fill.h"
#include "framework/GetString.h"
#include "ui/widgets/PriceLabel.h"

namespace ui {

void ShowSummonButton(const engine::Ref<engine::Node>& button, const SummonWish& wish) {
    const auto price = wish.GetPrice();
    // The last argument is false when diamonds can fill the gap, as with 4 scrolls out of ten.
    button->Need<PriceLabel>("Price")->SetPrice(price.kind, price.num, !wish.GetTopUp());
    // With those 4 scrolls there is no dot either, since the price counts as short until all ten
    // are there.
    framework::Fill(button)
        .Text("Label", framework::GetString("UI_Summon") + (wish.isOne ? " 1" : " 10"))
        .Shown("RedDot", price.kind != Msg::EObject_VRmb && !price.IsShort());
}

}  // namespace ui
