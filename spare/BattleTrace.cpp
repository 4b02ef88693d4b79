/*
 * Writes log lines about chosen heroes, with one shared flag as the gate. printStart sets the flag
 * by the hero, print writes only while it is set and an arena battle is on, and printEnd clears it
 * after a last line. printF goes past the gate.
 */
#include "spare/BattleTrace.h"

#include <algorithm>

#include "config/Format.h"
#include "engine/core/Log.h"
#include "framework/Surroundings.h"

namespace spare {

bool BattleTrace::IsTraced(const Unit& hero) {
    return !hero.isMonster &&
           std::find(destId.begin(), destId.end(), hero.staticId) != destId.end() &&
           (faction.empty() || faction == hero.side);
}

void BattleTrace::print(std::string_view value) {
    if (_isPrint && framework::Surroundings::Current().IsInArenaBattle()) engine::Log::Info(value);
}

void BattleTrace::printStart(const Unit& hero, std::string_view action) {
    _isPrint = IsTraced(hero);
    print(config::Format("----------- {0} ------ id: {1}  {2}  -------", action, hero.staticId,
                         hero.side));
}

void BattleTrace::printOnce(const Unit& hero, std::string_view action, std::string_view text) {
    if (!IsTraced(hero)) return;
    _isPrint = true;
    // Ending through printEnd closes the gate again, also for a block that printStart had opened
    // before.
    printEnd(config::Format("-------- {0} --- id: {1}  {2}  ----- {3}", action, hero.staticId,
                            hero.side, text));
}

void BattleTrace::printEnd(std::string_view value) {
    print(value);
    _isPrint = false;
}

void BattleTrace::printF(std::string_view value) {
    engine::Log::Info(value);
}

}  // namespace spare
