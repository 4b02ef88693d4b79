#pragma once

#include <string>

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

// How many spans have passed since this name last asked, also while the player was away, but a
// day's worth at most. The first time none has.
int SpansPassed(Player& player, const std::string& name, int64_t seconds);

}  // namespace server

#define CHORE(Name)                                    \
    static bool Name(server::Player&);                 \
    static const server::Chore is##Name##Known(&Name); \
    static bool Name(server::Player& player)

// What others do meanwhile: a chore for every so many seconds, which hears how many such spans have
// passed. What it does is saved with the next thing that the player does.
//     BEAT(Chatter, 40) { for (; spans > 0; --spans) SaySomething(player); }
#define BEAT(Name, seconds)                                            \
    static void Name(server::Player&, int spans);                      \
    CHORE(Name##ByTheClock) {                                          \
        const int spans = server::SpansPassed(player, #Name, seconds); \
        if (spans > 0) Name(player, spans);                            \
        return false;                                                  \
    }                                                                  \
    static void Name(server::Player& player, [[maybe_unused]] int spans)
