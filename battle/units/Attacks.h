#pragma once

#include <string>

#include "battle/Units.h"

namespace battle {

// A unit's normal attacks, paced by its clips.
class Attacks {
 public:
    explicit Attacks(Hero& hero) : _hero(hero) {}

    void Step();                // the time between two attacks runs
    void AttackSingleTarget();  // strikes or casts, if it is time to
    void TurnToward(const Hero& target);

    // ---- its clip has come this far
    void OnNormalAttackWindUpFrame();
    void OnNormalAttackHitFrame();

    // Whether a blow meets its target: drawn when it is dealt or thrown.
    bool DrawHit(const Hero& target);

 private:
    void StartNormalAttackAnimation();
    void runAttackAnimator();
    void Shoot(const std::string& particle, Hero* target);
    void LaunchNormalAttackParticle(const std::string& particle, Hero* target);
    void DealMeleeNormalAttackDamage(Hero& target);

    Hero& _hero;
    float _attackTimer = 0;
    bool _isAttackTimerRunning = false;
};

}  // namespace battle
