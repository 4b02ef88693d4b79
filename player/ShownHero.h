#pragma once

#include "player/Records.h"

namespace player {

// A hero whom nobody owns, for screens that show what could be. His id is the static id, unless he
// is given one of his own (0: none), by which a fight knows him from others of his kind. None for a
// static id that the table heroes lacks.
HeroRef ShownHero(int32_t staticID, int32_t tier = 0, int32_t level = 1, int64_t ownID = 0);

}  // namespace player
