#pragma once

#include "player/Records.h"

namespace ui {

// The card that tells all about a hero, owned or not.
void ShowHeroCard(const player::HeroRef& hero);

}  // namespace ui
