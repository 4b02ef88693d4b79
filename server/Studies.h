#pragma once

#include "server/Player.h"

namespace server {

// The player's best heroes teach at the college.
bool Teaches(const Player& player, int64_t hero);

// A hero as he fights: who studies has level and tier of the weakest teacher.
Msg::HeroInfo InFights(const Player& player, const Msg::HeroInfo& hero);

// The player's own unit, which the server keeps no record of.
Msg::HeroInfo LeaderOf(const Player& player);

}  // namespace server
