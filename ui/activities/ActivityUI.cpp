/*
 * Hosts an offer board that mixes two groups of offers, the rookie ones and the event ones.
 * OnCreate wires the board to its counter and to the "None" sign, OnOpen hands it the groups, and
 * ShowSummonTen chooses an offer on it by id.
 */
#include "ui/activities/ActivityUI.h"

#include "framework/Fill.h"
#include "player/Reports.h"
#include "ui/offers/OfferBoard.h"
#include "ui/widgets/PriceLabel.h"

namespace ui {

COMPONENT(ActivityUI) {}

void ActivityUI::OnCreate() {
    BaseUIForm::OnCreate();
    Need<PriceLabel>("Diamonds")->SetOwned(Msg::EObject_VRmb);
    auto board = Need<OfferBoard>("Offers");
    board->SetCounter(Need<TabBar>("Counter"));
    board->shown = {this, [this](bool isEmpty) { framework::Fill(this).Shown("None", isEmpty); }};
}

void ActivityUI::OnOpen() {
    BaseUIForm::OnOpen();
    player::Reports::Current().SendEvent("activity", {std::string("open_ui")});
    Need<OfferBoard>("Offers")->Open(
        {{&RookieOffers, "", Msg::EGameFunction_RookieQuest},
         {&EventOffers, "limit_activity", Msg::EGameFunction_Activity}});
}

void ActivityUI::ShowSummonTen() {
    Need<OfferBoard>("Offers")->Choose("StarterTenSummon");
}

}  // namespace ui
