/*
 * The store popup: it reports that it was opened and fills its OfferBoard with limited and lasting
 * offers. OnCreate ties the board to the tab bar, and SetData only passes a product on for the
 * board to choose.
 */
#include "ui/welfare/WelfareHallUI.h"

#include "player/Reports.h"
#include "ui/offers/OfferBoard.h"
#include "ui/widgets/PriceLabel.h"

namespace ui {

COMPONENT(WelfareHallUI) {}

void WelfareHallUI::OnCreate() {
    BaseUIForm::OnCreate();
    Need<PriceLabel>("Diamonds")->SetOwned(Msg::EObject_VRmb);
    Need<OfferBoard>("Offers")->SetCounter(Need<TabBar>("Counter"));
}

void WelfareHallUI::OnOpen() {
    BaseUIForm::OnOpen();
    player::Reports::Current().SendEvent("welfare_hall", {std::string("open_ui")});
    Need<OfferBoard>("Offers")->Open(
        {{&LimitedOffers, "limit_sale"}, {&LastingOffers, "", Msg::EGameFunction_LoginAward}});
}

void WelfareHallUI::SetData(const std::string& productID) {
    Need<OfferBoard>("Offers")->Choose(productID);
}

}  // namespace ui
