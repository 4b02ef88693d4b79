#pragma once

#include "proto/Records.pb.h"
#include "server/Player.h"

namespace server {

// Equipment that falls while the player idles lies in the chest until he empties it.

// What falls in that time; a player who is there sees it fly.
void DropFor(Player& player, int64_t seconds);

std::vector<Msg::LootObject> TakeDrops(Player& player);

}  // namespace server
