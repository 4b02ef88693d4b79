#pragma once

#include "server/Player.h"

namespace server {

// At login: the squad has fought on since the player left, so its waves count, and things fell.
void CountTimeAway(Player& player);

// After a defeat the client's clock of the chest goes back by some hours. So does this one, but for
// defeats that follow within that time: nobody should live by them.
void ConsoleWithLoot(Player& player);

}  // namespace server
