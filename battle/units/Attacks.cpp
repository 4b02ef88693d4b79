#include "battle/units/Attacks.h"

#include "battle/FightManager.h"
#include "battle/units/Hero.h"

namespace battle {

void Attacks::Step() {}
void Attacks::AttackSingleTarget() {}
void Attacks::OnNormalAttackWindUpFrame() {}
void Attacks::OnNormalAttackHitFrame() {}

bool Attacks::DrawHit(const Hero& target) {
    return _hero.fight.dice.Unit() <=
           _hero.figures.hitWithBuffs() - target.figures.dodgeWithBuffs();
}

void Attacks::TakeRangedNormalAttackDamage(HeroBase* attacker, bool isHit) {
    if (attacker && attacker->AsHero() && _hero.life.IsStanding())
        _hero.fight.calc.ApplyNormalAttackDamage(*attacker->AsHero(), _hero, isHit);
}

}  // namespace battle
