/*
 * A popup around an OfferBoard that is filled with the trigger packs each time it opens. SetData
 * reports the visit and picks the tab of one product.
 */
#include "ui/welfare/TriggerActivityUI.h"

#include "player/Reports.h"
#include "player/parts/ProductKinds.h"
#include "ui/offers/OfferBoard.h"

namespace ui {

COMPONENT(TriggerActivityUI) {}

void TriggerActivityUI::OnCreate() {
    BaseUIForm::OnCreate();
    // Once the board reports that it has nothing to show, the form closes itself.
    Need<OfferBoard>("Offers")->shown = {this, [this](bool isEmpty) {
                                             if (isEmpty) CloseUIForm();
                                         }};
}

void TriggerActivityUI::OnOpen() {
    BaseUIForm::OnOpen();
    Need<OfferBoard>("Offers")->Open({{&TriggerPacks, "limit_sale"}});
}

void TriggerActivityUI::SetData(const std::string& productID) {
    // Without a product there is neither an event nor a choice of tab.
    if (productID.empty()) return;
    const auto kind = player::KindOf(productID);
    if (!kind.report.empty())
        player::Reports::Current().SendEvent(kind.report, {std::string("activity"), productID});
    Need<OfferBoard>("Offers")->Choose(productID);
}

}  // namespace ui
