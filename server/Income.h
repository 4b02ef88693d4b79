#pragma once

#include "proto/Records.pb.h"
#include "server/Player.h"

namespace server {

// What so many seconds of idling bring on the stage where the player idles: gold, experience and
// upgrade points. Everything that pays in hours pays this.
std::vector<Msg::LootObject> IncomeOf(const Player& player, int64_t seconds);

}  // namespace server
