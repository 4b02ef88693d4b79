#pragma once

#include "server/Player.h"

namespace server {

// Gives a player what follows from the tables and isn't there yet: the first step of each quest,
// the goods of the shops. Old players get what new tables bring.
void CompleteFromTables(Player& player);

}  // namespace server
