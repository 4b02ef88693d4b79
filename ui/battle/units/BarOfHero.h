/*
 * Passes what the fight reports about one hero to the bar that hangs over it. It overrides
 * battle::UnitView, so the fight needs no knowledge of the interface, and it works on the
 * UI_HpAndText that OverUnits makes for it.
 */
#pragma once

#include "battle/UnitView.h"
#include "ui/battle/units/UI_HpAndText.h"

namespace battle {
class Hero;
}

namespace ui {

// Shows over a unit what the fight tells of it.
class BarOfHero : public battle::UnitView {
 public:
    BarOfHero(battle::Hero& hero, const engine::Ref<UI_HpAndText>& bar);
    ~BarOfHero() override;

    void InitInfo() override;
    void SetHpSliderValue(float share) override;
    void SetEnergySliderValue(float share) override;
    void SetHitInfo(const battle::HitText& hit) override;
    void ShowHpAndEnergy(bool shown) override;
    void ShowBuffs(const std::vector<battle::BuffSign>& signs) override;
    void SetRoleTitleShow(int32_t title) override;
    void HandleHeroDeath() override;
    void ShowExclamationMark() override;
    void HideExclamationMark() override;
    void ShowSpeechBubble(float delay, const std::string& content) override;

 private:
    // A plain reference keeps nothing alive: the hero has to outlive this view.
    battle::Hero& _hero;
    engine::Ref<UI_HpAndText> _bar;
    bool _isOver = false;
};

}  // namespace ui
