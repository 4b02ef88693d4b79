#pragma once

#include "ui/offers/OfferPage.h"

namespace ui {

// Seven gifts for a player's first seven days. Days that he missed wait for him.
class RookieCheckInPage : public OfferPage {
 public:
    void OnCreate() override;

 private:
    void OnOpened() override;
    void ShowDays();
};

}  // namespace ui
