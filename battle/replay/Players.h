#pragma once

#include "battle/sides/FormationGrid.h"
#include "player/Records.h"

namespace Msg {
class PVPPlayerInfo;
}

namespace battle {

class FightManager;
class Side;

// A hero or role unit of the player or his opponent, as its side says.
void AddUnit(Side& side, const player::HeroRef& unit, int32_t location, const Spot& spot);

// Who stands on a side, as a replay keeps it: figures, places and the pet, but not what strengthens
// them. Id and name of the player are the caller's to add.
Msg::PVPPlayerInfo PlayerOf(const Side& side);

// The same units once more, each side around its spot. Left out is whoever no table knows, and who
// would stand nowhere or on somebody else's place.
void Stage(FightManager& fight, const Msg::PVPPlayerInfo& leftPlayer, const Spot& left,
           const Msg::PVPPlayerInfo& rightPlayer, const Spot& right);

}  // namespace battle
