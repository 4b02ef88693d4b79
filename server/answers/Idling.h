#pragma once

#include "server/Player.h"

namespace server {

// At login: the squad has fought on since the player left, so its waves count, and things fell.
void CountTimeAway(Player& player);

}  // namespace server
