#pragma once

#include "battle/Units.h"

namespace battle {

// A unit's normal attacks, paced by its clips.
class Attacks {
 public:
    explicit Attacks(Hero& hero) : _hero(hero) {}

    void Step();                // the time between two attacks runs
    void AttackSingleTarget();  // strikes or casts, if it is time to

    // ---- its clip has come this far
    void OnNormalAttackWindUpFrame();
    void OnNormalAttackHitFrame();

    // Whether a blow meets its target: drawn when it is dealt or thrown.
    bool DrawHit(const Hero& target);
    // Something thrown by another one has arrived here.
    void TakeRangedNormalAttackDamage(HeroBase* attacker, bool isHit);

 private:
    Hero& _hero;
    [[maybe_unused]] float _attackTimer = 0;
    [[maybe_unused]] bool _isAttackTimerRunning = false;
    [[maybe_unused]] int32_t _attackNum = 0;
};

}  // namespace battle
