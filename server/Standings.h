#pragma once

#include "server/People.h"

namespace server {

// Who stands where in the arena and on the ladder. Each of the others has one place: the first ones
// close together, with strangers between them further down. Whoever the player has passed stands
// one of these places lower.
class Standings {
 public:
    static constexpr int32_t KFirstPlaces = 50;  // those without strangers

    static Standings OfArena(const Player& player);
    static Standings OfLadder(const Player& player);

    int64_t At(int32_t place) const;    // 0 when it is none of the others
    int32_t PlaceOf(int64_t id) const;  // 0 for whoever doesn't take part
    // Those with places next to the player's, so many of them.
    std::vector<int64_t> Neighbours(int count) const;

 private:
    Standings(Feat feat, int people, int gap, int32_t own)
        : _feat(feat), _people(people), _gap(gap), _own(own) {}
    int32_t PlaceAt(int index) const;
    int IndexAt(int32_t place) const;  // -1 where a stranger stands

    Feat _feat;
    int _people, _gap;
    int32_t _own;  // the player's place, 0 before his first
};

// In the arena a score is worth a place, for the player and for the others.
constexpr int32_t KFirstArenaScore = 1000;
int32_t ArenaPlaceFor(int32_t score);
int32_t ArenaScoreAt(int32_t place);

}  // namespace server
