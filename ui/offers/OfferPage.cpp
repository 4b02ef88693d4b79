/*
 * Stores the offer before OnOpened runs, so that an override already finds the new one in _offer,
 * and redraws last.
 */
#include "ui/offers/OfferPage.h"

namespace ui {

void OfferPage::SetOffer(const Offer& offer, bool isOpened) {
    _offer = offer;
    if (isOpened) OnOpened();
    Redraw();
}

}  // namespace ui
