#pragma once

#include "player/Records.h"

namespace player {

// A hero whom nobody owns, for screens that show what could be. His id is the static id. None for
// an id that the table heroes lacks.
HeroRef ShownHero(int32_t staticID, int32_t tier = 0, int32_t level = 1);

}  // namespace player
