#pragma once

#include "engine/ui/Text.h"

namespace spare {

// How hard a boss is for this team, in a word and its colour.
void SetBossFighting(engine::Text& text, int64_t bossPower, int64_t teamPower);

}  // namespace spare
