#pragma once

#include "ui/offers/OfferPage.h"

namespace ui {

// The starter's summons: three times ten heroes to look at, of which the player takes one ten.
class SummonTenPage : public OfferPage {
 public:
    void OnCreate() override;

 private:
    void ShowCards();
};

}  // namespace ui
