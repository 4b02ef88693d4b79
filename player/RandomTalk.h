#pragma once

#include <cstdint>
#include <string>

namespace player {

// One of the lines that somebody may say, in the player's language: 0 is the loading screen, 1 the
// player's own unit, others are heroes. Empty for one who has nothing to say.
std::string RandomTalkOf(int32_t speaker);

}  // namespace player
