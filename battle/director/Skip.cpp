#include "battle/director/Skip.h"

#include "battle/FightManager.h"

namespace battle {

namespace {

// What is left to do for the squad; and what a foe would still deal: that of the last one.
struct Rest {
    float health = 0, damage = 0;
};

Rest PlayOut(FightManager& battle) {
    Rest rest;
    for (auto foe : battle.right.Units()) {
        if (foe->life.isDead()) continue;
        rest.health += foe->health.CurrentHp();
        foe->statistics.damageTaken += foe->health.CurrentHp();
        foe->statistics.totalDamageDealt +=
            foe->figures.atkWithBuffs() * static_cast<float>(1 + battle.dice.Below(4));
        rest.damage = foe->statistics.totalDamageDealt;
    }
    return rest;
}

void Share(FightManager& battle, const Rest& rest) {
    float power = 0;
    for (auto hero : battle.left.Units()) power += hero->baseData->GetFighting();
    for (auto hero : battle.left.Units()) {
        const float share = power > 0 ? hero->baseData->GetFighting() / power : 0;
        hero->statistics.totalDamageDealt += rest.health * share;
        hero->statistics.damageTaken += rest.damage * share;
        const float left = hero->health.CurrentHp() - hero->statistics.damageTaken;
        if (!hero->life.isDead()) hero->health.SetCurrentHp(std::max(left, 0.f));
        if (left < 0) hero->health.Die(true);
    }
}

}  // namespace

void SkipToTheEnd(FightManager& battle) {
    Share(battle, PlayOut(battle));
    const auto& foes = battle.right.Units();  // all of them until the step ends
    for (auto foe = foes.rbegin(); foe != foes.rend(); ++foe) {
        (*foe)->health.ReviveNow();  // whoever only feigns his death wouldn't fall
        (*foe)->health.Die(false);
    }
}

}  // namespace battle
