/*
 * Adds each answer of player::Shines as 0 or 1, stopping before Dots::Count.
 */
#include "tests/player/support/RedDots.h"

#include "player/Dots.h"

using player::Dots;

int RedDots() {
    int shining = 0;
    for (int dot = 0; dot < static_cast<int>(Dots::Count); ++dot)
        shining += player::Shines(static_cast<Dots>(dot));
    return shining;
}
