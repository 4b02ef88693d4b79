/*
 * Swaps which of two particle systems is local whenever switchInterval has passed in real time;
 * Show applies the state and restarts the wait, so the first swap counts from OnStart.
 */
#include "spare/WeaponEffect1_Add.h"

#include "engine/core/Clock.h"

namespace spare {

using namespace engine;

COMPONENT(WeaponEffect1_Add) {
    it.Has("seconds", &WeaponEffect1_Add::switchInterval);
}

void WeaponEffect1_Add::OnUpdate() {
    if (Clock::RealTime() - _lastSwitchTime < switchInterval) return;
    _isWhiteParticleLocal = !_isWhiteParticleLocal;
    Show();
}

void WeaponEffect1_Add::Show() {
    Need<Particles>("White")->SetLocal(_isWhiteParticleLocal);
    Need<Particles>("Black")->SetLocal(!_isWhiteParticleLocal);
    _lastSwitchTime = Clock::RealTime();
}

}  // namespace spare
