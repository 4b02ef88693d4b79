#pragma once

#include "battle/units/Hero.h"

// Puts a unit in front of its foe, whom it strikes from now on, and who can take it.
inline void Duel(battle::Hero& hero, battle::Hero& foe) {
    hero.walking.Warp(foe.body.Position() + foe.body.Forward(), foe.body.Yaw() + 180);
    hero.targets.SetNormalAttackTarget(&foe);
    foe.health.SetCurrentHp(1e9f);
}
