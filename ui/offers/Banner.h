#pragma once

#include "ui/offers/OfferPage.h"

namespace ui {

// Fills Form/OfferBanner, the head of most pages.
void ShowBanner(const framework::FormPart& page, const Offer& offer, const std::string& worth);

}  // namespace ui
