#pragma once

#include <functional>

#include "engine/core/Routine.h"

namespace battle {

class Hero;

// Whether a unit is there, down or gone, and what that looks like. Health decides when it falls.
class Life {
 public:
    explicit Life(Hero& hero) : _hero(hero) {}

    bool isDead() const { return _isDead; }
    bool isFeigningDeath() const { return _isFeigningDeath; }  // down, and about to stand up again
    // While its death is told it takes no damage, and friends can still save it.
    bool isDying() const { return _isDying; }
    bool IsStanding() const { return !_isDead && !_isFeigningDeath; }
    bool isTeleportingToNextFloor() const { return _isTeleporting; }

    void SetDead(bool dead);
    void SetFeigningDeath(bool feigning);
    void SetDying(bool dying) { _isDying = dying; }
    void SetTeleportingToNextFloor(bool teleporting);
    // Leaves in a flash of light; among equals the leader has the same one as all.
    void Vanish(bool isLeaderSpecial = true);
    // Arrives in a flash of light, then calls.
    engine::Routine TeleportIn(std::function<void()> do_after = {});

    // It gives up whatever it wants to do; immediately: also what it does, and the replay notes
    // that.
    void ResetAnimationToIdle(bool resetImmediately);

 private:
    void Fall();
    void Return();
    void LieDown();
    void StandUp();
    void PlayReviveParticle();
    engine::Routine VanishAfterDeath();
    engine::Routine TeleportAway();
    const char* Flash() const;  // in which it comes and goes; none for all but the squad

    Hero& _hero;
    bool _isDead = false, _isFeigningDeath = false, _isDying = false, _isTeleporting = false;
    bool _isAboutToVanish = false;  // from its death on, also when its body has gone
    engine::RoutineRef _vanishing;
};

}  // namespace battle
