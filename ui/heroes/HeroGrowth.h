#pragma once

#include "framework/FormPart.h"
#include "player/Records.h"

namespace ui {

class HeroStats;
class PowerRise;

// The first tab of the hero page: what he can, and the button that makes him stronger, by levels
// and at their end by a tier. Held down it goes on raising his level.
class HeroGrowth : public framework::FormPart {
 public:
    void SetData(const player::HeroRef& hero, HeroStats& stats, PowerRise& power);
    engine::Signal<> raised;  // by a tap; not while the button is held
    bool HasDot() const;

    void OnCreate() override;
    void OnDisable() override { EndHold(); }

 private:
    void Show();
    void ShowCosts(bool isTier);
    void ClickLevelUp();
    bool LevelUp();
    engine::Routine TierUp();

    void OnLevelUpPress();
    void EndHold();
    engine::Routine Hold();
    engine::Routine ShowRise(player::HeroRef hero, int32_t before);

    player::HeroRef _hero;
    HeroStats* _stats = nullptr;
    engine::Ref<PowerRise> _power;
    engine::RoutineRef _holding;
    bool _isHeld = false;
    bool _isHoldOver = false;  // without a release
    int32_t _oldFight = 0;     // when the press began
};

}  // namespace ui
