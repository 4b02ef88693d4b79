/*
 * Puts a store price on a button and starts the purchase on a tap. SetData keeps the product and
 * whether it may be bought, then asks for a redraw; Show and Buy both work from these two fields.
 * The text helpers at the end need no button.
 */
#include "ui/widgets/BuyButton.h"

#include "config/Format.h"
#include "framework/Fill.h"
#include "framework/GetString.h"
#include "player/parts/ProductKinds.h"
#include "sdk/SdkBase.h"

namespace ui {

using framework::GetString;

COMPONENT(BuyButton) {
    it.Has("reports", &BuyButton::reports);
}

void BuyButton::OnCreate() {
    OnClick("", &BuyButton::Buy);
    Draw(&BuyButton::Show);
}

void BuyButton::SetData(const std::string& product, bool canBuy) {
    _product = product;
    _canBuy = canBuy;
    Redraw();
}

void BuyButton::Show() {
    const auto price = sdk::SdkBase::instances().GetPriceByID(_product);
    framework::Fill(this)
        .Text("Label", price.empty() ? GetString("UI_Buy") : price)
        .Usable("", _canBuy && !_product.empty());
}

void BuyButton::Buy() {
    // The same two conditions decide Usable in Show; here they keep an empty product from the
    // report and the store.
    if (!_canBuy || _product.empty()) return;
    if (reports) player::ReportTap(_product);
    sdk::SdkBase::instances().BuyProductID(_product);
}

std::string TimesLeftText(int32_t left, int32_t limit) {
    const auto* form = left < 1 ? "{0} : <color=#A93230>{1}</color>/{2}" : "{0} : {1}/{2}";
    return config::Format(form, GetString("UI_Limit"), left, limit);
}

std::string VipExpText(int32_t points) {
    return config::Format("{0} +{1}", GetString("UI_VipExp"), points);
}

}  // namespace ui
