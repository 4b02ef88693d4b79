#pragma once

#include "server/Player.h"

namespace server {

// What the player's month cards bring comes by letter: for so many days, also those that he was
// away.
void PayCards(Player& player, int32_t days);

}  // namespace server
