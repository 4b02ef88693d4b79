#pragma once

#include "framework/FormPart.h"
#include "player/Records.h"

namespace ui {

// Level, power, health, attack and defence of a hero, and what the next tier would make of them.
// Changes rise from the numbers that they concern.
class HeroStats : public framework::FormPart {
 public:
    void SetData(const player::HeroRef& hero);
    void ShowNextTier(bool isShown);

    // His whole figures now, by Msg::THeroPropertyType; 0: his power.
    player::Counts Figures() const;
    // What has changed since: the power and the three that are shown. keepsZeros: also what is as
    // it was.
    void ShowChanges(const player::Counts& before, bool keepsZeros);

    void OnCreate() override;

 private:
    void Show();
    void TellAll();

    player::HeroRef _hero;
    bool _showsNextTier = false;
};

}  // namespace ui
