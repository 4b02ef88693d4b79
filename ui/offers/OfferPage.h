#pragma once

#include "framework/FormPart.h"
#include "ui/offers/Offer.h"

namespace ui {

// The page of an offer, or of several alike.
class OfferPage : public framework::FormPart {
 public:
    void SetOffer(const Offer& offer, bool isOpened);

 protected:
    // The player comes to it: a list may go to its beginning. What it shows is drawn afterwards.
    virtual void OnOpened() {}

    Offer _offer;
};

}  // namespace ui
