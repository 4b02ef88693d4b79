#pragma once

#include "config/tables/RecordRef.h"
#include "ui/offers/OfferPage.h"

namespace Config {
class iap_Record;
}

namespace ui {

// Packs of the day, the week or the month; the first one is free.
class ValuePackPage : public OfferPage {
 public:
    void OnCreate() override;

 private:
    void OnOpened() override;
    void ShowPacks();

    int32_t _period = 0;  // as Msg::TIapType
    std::vector<config::RecordRef<Config::iap_Record>> _packs;
};

}  // namespace ui
