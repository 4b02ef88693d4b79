#pragma once

#include "framework/FormPart.h"
#include "player/Records.h"

namespace ui {

class HeroStats;
class PowerRise;

// The second tab of the hero page: his four pieces of equipment and his crystal.
class HeroGear : public framework::FormPart {
 public:
    void SetData(const player::HeroRef& hero, HeroStats& stats, PowerRise& power);
    bool HasDot() const;

    void OnCreate() override;

 private:
    void Show();
    void ShowSlots();
    void ShowCrystal();
    void ChooseEquip(int slot);
    engine::Routine PutOnBest();
    engine::Routine TakeAllOff();
    engine::Routine OpenCrystal();

    player::HeroRef _hero;
    HeroStats* _stats = nullptr;
    engine::Ref<PowerRise> _power;
};

}  // namespace ui
