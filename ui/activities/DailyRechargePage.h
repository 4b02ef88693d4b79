#pragma once

#include "engine/core/Routine.h"
#include "player/StaticData.h"
#include "ui/offers/OfferPage.h"

namespace ui {

// Awards for topping up on five days, and a final one for all of them. The first week has a run of
// its own, later ones belong to the events.
class DailyRechargePage : public OfferPage {
 public:
    void OnCreate() override;

 private:
    bool IsOfRookies() const;
    player::Kept<Msg::DailyRechargeInfo> TheRun() const;
    const player::StaticData::RechargeAwards& Awards() const;
    int32_t WantedInAll() const;
    bool IsFinalEarned() const;

    void OnOpened() override;
    void ShowDays();
    void ShowDay();
    void ShowFinal();
    void GoTo();
    engine::Routine Claim(int32_t day);

    int32_t _day = 1;
};

}  // namespace ui
