#pragma once

#include <vector>

#include "battle/Units.h"
#include "battle/director/StatisticsUnit.h"

namespace Msg {
class BattleStatisticUnit;
class CheckBattlePVEInfo;
}  // namespace Msg

namespace battle {

// Who has done how much in the last fight.
class FightStatistics {
 public:
    const std::vector<StatisticsUnit>& OwnStatistics() const { return _own; }
    // The fallen in their order, then those who still stood.
    const std::vector<StatisticsUnit>& EnemyStatistics() const { return _foes; }

    void ClearStatistics();
    void AddEnemyStatistics(const Hero& fallen);
    void RecordSelfStatistics(const FightManager& battle, bool isShowDead);  // at the end
    // A fight that the server has decided by itself: {list.begin(), list.end()}.
    using ServersUnits = std::vector<Msg::BattleStatisticUnit>;
    void RecordStatistics(const ServersUnits& left, const ServersUnits& right);

 private:
    std::vector<StatisticsUnit> _own, _foes;
};

// What the server checks a victory by: the leader, the hero with the hardest blow, and the last foe
// to fall.
Msg::CheckBattlePVEInfo RecordBattleCheckData(const FightManager& battle, const Hero& lastBoss);

}  // namespace battle
