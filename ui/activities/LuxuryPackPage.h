#pragma once

#include "config/tables/RecordRef.h"
#include "ui/offers/OfferPage.h"

namespace Config {
class iap_Record;
}

namespace ui {

// Packs with a hero each, for a player's first weeks.
class LuxuryPackPage : public OfferPage {
 public:
    void OnCreate() override;

 private:
    void OnOpened() override;
    void ShowPacks();

    std::vector<config::RecordRef<Config::iap_Record>> _packs;
};

}  // namespace ui
