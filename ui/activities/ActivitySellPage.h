/*
 * Holds the goods of one sale in the order of their rows, so a row's index finds its record.
 */
#pragma once

#include "config/tables/RecordRef.h"
#include "ui/offers/OfferPage.h"

namespace Config {
class activity_sell_Record;
}

namespace ui {

// A sale for diamonds.
class ActivitySellPage : public OfferPage {
 public:
    void OnCreate() override;

 private:
    void OnOpened() override;
    void ShowGoods();

    std::vector<config::RecordRef<Config::activity_sell_Record>> _rows;
};

}  // namespace ui
