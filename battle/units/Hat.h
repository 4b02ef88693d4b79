#pragma once

#include <memory>

#include "battle/UnitView.h"
#include "battle/Units.h"

namespace battle {

// What a unit wears over its head. Health, energy and texts are noted for the replay first, then
// shown, if anybody looks; so a fight without a display takes the same replay.
class Hat {
 public:
    explicit Hat(HeroBase& unit) : _unit(unit), _view(std::make_unique<UnitView>()) {}

    void SetHpSliderValue(float share);
    void SetEnergySliderValue(float share);
    void SetHitInfo(HitInfo kind, float amount = 0, bool isGodSkill = false,
                    bool isDelayed = false);

    // All else is only shown.
    UnitView& View() const { return *_view; }
    void SetView(std::unique_ptr<UnitView> view) { _view = std::move(view); }

 private:
    HeroBase& _unit;
    std::unique_ptr<UnitView> _view;
};

}  // namespace battle
