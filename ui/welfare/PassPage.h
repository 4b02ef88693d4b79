#pragma once

#include "player/Records.h"
#include "ui/offers/OfferPage.h"

namespace Config {
class quest_award_Record;
}

namespace ui {

// Either pass and its levels. It opens at the first that isn't claimed whole.
class PassPage : public OfferPage {
 public:
    void OnCreate() override;

 private:
    int32_t Type() const;
    void OnOpened() override;
    void ShowPass();
    void ShowHelp();

    player::RecordList<Config::quest_award_Record> _levels;
};

}  // namespace ui
