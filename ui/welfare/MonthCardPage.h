#pragma once

#include "ui/offers/OfferPage.h"

namespace ui {

// One of the two cards that pay every day of a month.
class MonthCardPage : public OfferPage {
 public:
    void OnCreate() override;

 private:
    void ShowCard();
};

}  // namespace ui
