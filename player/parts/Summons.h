#pragma once

#include "player/Records.h"

namespace player {

// How new heroes come: through the tavern's door, from the colossus, as the wonder that the player
// waits for.
class Summons {
 public:
    HeroList Newcomers;  // with the last answer that brought some, for whoever reveals them

    // Of a summon week the first ten cost half, until the player has looked into the tavern.
    void EndHalfPrice();
    // Who is sure to come after enough wonder summons.
    config::RecordRef<Config::heroes_Record> WonderHero() const;
};

}  // namespace player
