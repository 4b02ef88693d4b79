#pragma once

#include "config/tables/RecordRef.h"
#include "engine/core/Routine.h"
#include "ui/offers/OfferPage.h"

namespace Config {
class iap_Record;
}

namespace ui {

// Packs for a player's first week. Each day on which he buys something brings him a box further.
class StarterPurchasePage : public OfferPage {
 public:
    void OnCreate() override;

 private:
    void OnOpened() override;
    void ShowPacks();
    void ShowBoxes();
    engine::Routine OpenBox(int index);

    std::vector<config::RecordRef<Config::iap_Record>> _packs;
    std::vector<int32_t> _boxes;  // by days
};

}  // namespace ui
