#pragma once

#include "config/tables/RecordRef.h"
#include "ui/offers/OfferPage.h"

namespace Config {
class iap_package_Record;
}

namespace ui {

// The steps of a fund. Those that have been claimed come last.
class FundPage : public OfferPage {
 public:
    void OnCreate() override;

 private:
    using Step = config::RecordRef<Config::iap_package_Record>;
    void OnOpened() override;
    void ShowFund();

    std::vector<Step> _steps;
};

}  // namespace ui
