/*
 * Turns the chosen speed, the player's pause, a hold and a skill's freeze into one engine time
 * scale. Each change is stored first and SetTimeScale then looks at all of them, so they may
 * overlap and end in any order.
 */
#include "battle/flow/Pace.h"

#include <utility>

#include "battle/FightManager.h"
#include "battle/particles/Particle_SimpleShow.h"
#include "engine/core/Clock.h"

namespace battle {

float Pace::BattleSpeed() const {
    return _fight.steps.speed;
}

void Pace::SetBattleSpeed(float factor) {
    _fight.steps.speed = factor;
    SetTimeScale();
}

void Pace::FightPause() {
    _isPaused = true;
    SetTimeScale();
}

void Pace::FightResume() {
    _isPaused = false;
    SetTimeScale();
}

// What is on its way would stand in the air.
void Pace::SetHeld(bool isHeld) {
    if (std::exchange(_isHeld, isHeld) == isHeld) return;
    SetTimeScale();
    for (auto& flight : _fight.Field()->AllBelow<ParticleBase>())
        if (!flight->Host().Get<Particle_SimpleShow>()) flight->Host().SetActive(!isHeld);
}

void Pace::SetTimeScale() {
    // At speed 2 the scale is 0 until the last of these ends, then 2 again.
    const bool stands = _isPaused || _isHeld || !_fight.freeze.CastingUnits().empty();
    engine::Clock::SetScale(stands ? 0 : BattleSpeed());
}

}  // namespace battle
