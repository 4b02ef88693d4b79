#pragma once

#include "server/Player.h"

namespace server {

// What a player has earned in an event and not collected comes by letter once its time is over.
void SendLeftOfEvents(Player& player);                    // of the week that ends
void SendLeftOfFirstDays(Player& player, int64_t since);  // of what has ended since then

}  // namespace server
