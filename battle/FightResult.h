#pragma once

#include <memory>
#include <vector>

#include "battle/units/Statistics.h"
#include "player/Records.h"

namespace Msg {
enum TBattleType : int;
}

namespace battle {

enum class Outcome { Won, Lost, Draw };

// All that a result screen reads of a fight, which may be gone by then.
struct FightResult {
    Msg::TBattleType mode{};
    Outcome outcome = Outcome::Lost;
    std::vector<std::shared_ptr<Msg::LootObject>> awards;
    std::vector<StatisticsRow> own, foes;
};

}  // namespace battle
