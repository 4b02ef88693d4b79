#pragma once

#include "battle/FightManager.h"

// Puts a unit in front of its foe, whom it strikes from now on. Both can take it.
inline void Duel(battle::Hero& hero, battle::Hero& foe) {
    hero.walking.Warp(foe.body.Position() + foe.body.Forward(), foe.body.Yaw() + 180);
    hero.targets.SetNormalAttackTarget(&foe);
    hero.fight.SetBattleStarted(true);  // all are healthy then
    for (auto unit : {&hero, &foe}) unit->health.SetCurrentHp(1e9f);
}
