#pragma once

#include "ui/offers/OfferPage.h"

namespace ui {

// A pack that came up with a chapter, a level or a floor of the tower.
class TriggerPackPage : public OfferPage {
 public:
    void OnCreate() override;

 private:
    void ShowPack();
};

}  // namespace ui
