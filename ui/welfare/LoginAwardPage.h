#pragma once

#include "engine/core/Routine.h"
#include "ui/offers/OfferPage.h"

namespace ui {

// The daily check-in: seven gifts, one after the other.
class LoginAwardPage : public OfferPage {
 public:
    void OnCreate() override;

 private:
    void ShowGifts();
    engine::Routine CheckIn();
};

}  // namespace ui
