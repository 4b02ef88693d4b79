#pragma once

#include "battle/calc/Blow.h"

namespace Msg {
enum TCampType : int;
}

namespace battle {

// How much a blow or healing is. Nothing here draws or changes anything: the dice were thrown
// before, and BattleCalcMgr applies what comes out.
namespace Reckoning {

// ---- shares
bool HasCampAdvantage(Msg::TCampType attacker, Msg::TCampType target);
float Mitigation(const Hero& attacker, const Hero& target);   // what defence lets through
float CrushDamageFactor(const Hero& attacker);                // for the much stronger team, 1 to 3
float TalentBonus(const Hero& attacker, const Hero& target);  // for its class and its ailments
float TrailBonus(const Hero& attacker, const Hero& target);

// ---- blows; percent is of the attack
Blow NormalAttack(Hero& attacker, const Hero& target, bool isCrit);
Blow SkillDamage(Hero& attacker, const Hero& target, int32_t percent, bool isCrit);
Blow DotTick(Hero& attacker, const Hero& target, int32_t percent, bool isCrit);
Blow GodSkillDamage(const Hero& target, bool isUltimate);

// ---- healing
float SkillHeal(const Hero& healer, const Hero& target, int32_t percent, bool isCrit);
float HotTick(const Hero& healer, int32_t percent, bool isCrit);
float Received(const Hero& target, float healing);  // more or less of it, by the target's figures

// ---- pets have no figures, only constants. The factor is for what they deal.
float PetBase(const Pet& pet, float amount, float levelup);
float PetFactor(const Pet& pet, const Hero& target, bool isCrit, bool isCamp);

}  // namespace Reckoning

}  // namespace battle
