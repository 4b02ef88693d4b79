#pragma once

#include "server/Player.h"

namespace server {

// What happens without being asked for: a new day, a gift that drops by. Each chore is looked at as
// the player logs in and every second while he plays, and says whether it has changed him. It
// stands with the answers of its subject, outside of any function:
//     CHORE(TurnTheDay) { return isLate && (Turn(player), true); }
class Chore {
 public:
    using Do = bool (*)(Player&);
    explicit Chore(Do chore);
    static bool DoAll(Player& player);  // whether any has changed him
};

}  // namespace server

#define CHORE(Name)                                    \
    static bool Name(server::Player&);                 \
    static const server::Chore is##Name##Known(&Name); \
    static bool Name(server::Player& player)
