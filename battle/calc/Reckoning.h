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
float Mitigation(const Hero& attacker, const Hero& target);  // what defence lets through
float CrushDamageFactor(const Hero& attacker);               // for the much stronger team, 1 to 3

// ---- blows
Blow NormalAttack(const Hero& attacker, const Hero& target, bool isCrit);

}  // namespace Reckoning

}  // namespace battle
