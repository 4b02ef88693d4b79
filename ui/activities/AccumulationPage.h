#pragma once

#include "config/tables/RecordRef.h"
#include "ui/offers/OfferPage.h"

namespace Config {
class activity_accumulation_Record;
}

namespace ui {

// Awards for all that is topped up while the events go on.
class AccumulationPage : public OfferPage {
 public:
    void OnCreate() override;

 private:
    void OnOpened() override;
    void ShowSteps();

    std::vector<config::RecordRef<Config::activity_accumulation_Record>> _rows;
};

}  // namespace ui
