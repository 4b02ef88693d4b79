#include "battle/units/Life.h"

#include "battle/units/Hero.h"

namespace battle {

void Life::SetDead(bool dead) {
    _isDead = dead;
}
void Life::SetFeigningDeath(bool feigning) {
    _isFeigningDeath = feigning;
}
void Life::SetTeleportingToNextFloor(bool teleporting) {
    _isTeleporting = teleporting;
}

engine::Routine Life::TeleportIn(std::function<void()> do_after) {
    if (do_after) do_after();
    co_return;
}

void Life::ResetAnimationToIdle(bool resetImmediately, bool) {
    _hero.body.GoIdle(resetImmediately);
}

}  // namespace battle
