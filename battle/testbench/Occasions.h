#pragma once

#include <span>
#include <string_view>

#include "battle/CameraController.h"
#include "battle/sides/FormationGrid.h"

namespace Msg {
enum TBattleType : int;
}

namespace battle {

class FightManager;
struct Teams;

// Each kind of fight as it begins: where its sides stand, and from where it is seen.
struct Occasion {
    std::string_view name;
    Msg::TBattleType type{};
    int32_t squad = 0, foes = 0;  // points of the table map
    bool isWave = false;
};
std::span<const Occasion> Occasions();
const Occasion& OccasionNamed(std::string_view name);  // throws Error that lists them

// Two teams on the occasion's points, fighting; on a place with a camera it shows them.
void Begin(FightManager& fight, const Occasion& occasion, const Teams& teams);

}  // namespace battle
