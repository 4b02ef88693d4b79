#include "battle/calc/Reckoning.h"

#include "battle/units/Hero.h"

namespace battle::Reckoning {

bool HasCampAdvantage(Msg::TCampType, Msg::TCampType) {
    return false;
}

float Mitigation(const Hero& attacker, const Hero& target) {
    return 1 - target.figures.GetDamageReduce(attacker.figures.atkWithBuffs());
}

float CrushDamageFactor(const Hero&) {
    return 1;
}

Blow NormalAttack(const Hero& attacker, const Hero& target, bool isCrit) {
    Blow blow;
    blow.amount = attacker.figures.atkWithBuffs() * Mitigation(attacker, target);
    blow.attacker = const_cast<Hero*>(&attacker);
    blow.isCrit = isCrit;
    return blow;
}

}  // namespace battle::Reckoning
