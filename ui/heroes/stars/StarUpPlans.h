#pragma once

#include "engine/core/Routine.h"
#include "player/Records.h"

namespace ui {

// Who could get a star now, and the heroes who would be given for it.
using StarUpPlan = engine::OrderedMap<int64_t, std::vector<int64_t>>;

// For heroes of 3 and 5 stars, by what each of them asks for; one of each kind.
StarUpPlan OneButtonPlan(const player::HeroList& heroes);

// For heroes of 4 stars: two of their camp each, none of whom fights.
StarUpPlan WisdomPlan(const player::HeroList& heroes, const player::Formation* fighting);

// Whether these may be given for a star: the player is asked if one of them fights.
engine::RoutineOf<bool> MayTake(std::vector<int64_t> heroes);

}  // namespace ui
