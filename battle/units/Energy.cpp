/*
 * Stores energy uncapped but caps its bar at 1: 150 of 100 is kept whole and shown as full.
 */
#include "battle/units/Energy.h"

#include <algorithm>

#include "battle/units/Hero.h"

namespace battle {

void Energy::SetCurPower(int32_t power) {
    _power = power;
    // A maximum of 0 would divide by zero.
    const auto full = static_cast<float>(std::max(fullEnergy(), 1));
    _hero.hat.SetEnergySliderValue(std::min(static_cast<float>(power) / full, 1.f));
}

int32_t Energy::fullEnergy() const {
    return _hero.baseData ? _hero.baseData->MaxPower() : 0;
}

}  // namespace battle
