#pragma once

#include "player/Records.h"
#include "ui/offers/OfferPage.h"

namespace ui {

// Goals for each of a player's first eight days, and chests for all of them together.
class RookieQuestPage : public OfferPage {
 public:
    void OnCreate() override;

 private:
    void OnOpened() override;
    void ShowDays();
    void ShowQuests();
    void ShowScore();

    int32_t _day = 1;
    std::vector<player::Kept<Msg::RookieQuestInfo>> _quests;
};

}  // namespace ui
