#pragma once

#include "ui/offers/OfferPage.h"

namespace ui {

// Packs of things for pets.
class PetPackPage : public OfferPage {
 public:
    void OnCreate() override;

 private:
    void ShowPacks();
};

}  // namespace ui
