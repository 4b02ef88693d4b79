#include "battle/units/Figures.h"

#include <algorithm>

#include "battle/units/Hero.h"

namespace battle {

float Figures::Change(Msg::THeroPropertyType) const {
    return 0;
}

float Figures::MaxHp() const {
    return _hero.baseData->GetMaxHP(true);
}
float Figures::atkWithoutBuffs() const {
    return _hero.baseData->GetATK(true);
}
float Figures::atkWithBuffs() const {
    return atkWithoutBuffs();
}
float Figures::defWithBuffs() const {
    return _hero.baseData->GetDEF(true);
}
float Figures::critWithBuffs() const {
    return _hero.baseData->GetCrit(true);
}
float Figures::critDamageWithBuffs() const {
    return _hero.baseData->GetCritDamage(true);
}
float Figures::hitWithBuffs() const {
    return _hero.baseData->GetHit(true);
}
float Figures::dodgeWithBuffs() const {
    return _hero.baseData->GetDodge(true);
}
float Figures::defBreakWithBuffs() const {
    return _hero.baseData->GetDEFBreak(true);
}
float Figures::skill_effect() const {
    return _hero.baseData->GetSkillEffect(true);
}
float Figures::campAdvantageDamageBonus() const {
    return _hero.baseData->GetCampDamage(true);
}
float Figures::healingBonus() const {
    return _hero.baseData->GetHealEffect(true);
}
float Figures::damageReduction() const {
    return _hero.baseData->GetReduceDamage(true);
}
float Figures::GetDamageReduce(float) const {
    return damageReduction();
}
float Figures::attackRadius() const {
    return _hero.baseData->GetRange();
}
float Figures::normalAttackIntervalWithBuffs() const {
    return _hero.baseData->GetSpeed(true);
}
float Figures::normalAttackAnimationSpeed() const {
    return 1;
}
float Figures::skillAnimationSpeed() const {
    return 1;
}
std::string Figures::normalAttackWindUpParticleName() const {
    return _hero.baseData->GetPrepareAttackParticleName();
}
std::string Figures::normalAttackParticleName() const {
    return _hero.baseData->GetNormalAttackParticleName();
}

}  // namespace battle
