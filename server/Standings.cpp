/*
 * Works out who stands at which place in the arena and the ladder. No list is stored: people have
 * a fixed order, PlaceAt spreads it over the places, and the player's own place pushes those at or
 * behind it back by one.
 */
#include "server/Standings.h"

#include <algorithm>
#include <cmath>
#include <cstdlib>

#include "server/answers/Arena.h"
#include "server/answers/Ladder.h"

namespace server {
namespace {

// Whoever begins stands here, and each step of so much score divides his place by e.
constexpr double KFirstPlace = 3000, KStep = 190;
constexpr int32_t KLastPlace = 9999;

}  // namespace

// A score 190 above KFirstArenaScore gives 3000 / e = 1103.6, rounded up to 1104.
int32_t ArenaPlaceFor(int32_t score) {
    const double place = KFirstPlace * std::exp((KFirstArenaScore - score) / KStep);
    return static_cast<int32_t>(std::clamp(std::ceil(place), 1.0, double{KLastPlace}));
}

// The inverse of ArenaPlaceFor, but cut to whole points: place 1104 gives 189 above the first
// score, not 190.
int32_t ArenaScoreAt(int32_t place) {
    return KFirstArenaScore + static_cast<int32_t>(KStep * std::log(KFirstPlace / place));
}

// Only those who are about as strong as the player fight in the arena.
Standings Standings::OfArena(const Player& player) {
    return {Feat::Arena, KEquals, 8, arena(const_cast<Player&>(player)).rank()};
}

Standings Standings::OfLadder(const Player& player) {
    return {Feat::Ladder, KPeople, 5, ladder(const_cast<Player&>(player)).ladderrank()};
}

int32_t Standings::PlaceAt(int index) const {
    // The first places are filled without gaps, later ones only every _gap: if KFirstPlaces were
    // 10 and _gap 8, index 9 is place 10 and index 10 is place 18.
    return index < KFirstPlaces ? index + 1 : KFirstPlaces + (index - KFirstPlaces + 1) * _gap;
}

int Standings::IndexAt(int32_t place) const {
    if (place <= KFirstPlaces) return place - 1;
    const int further = place - KFirstPlaces;
    // -1 marks a place between two steps, where nobody stands.
    return further % _gap == 0 ? KFirstPlaces + further / _gap - 1 : -1;
}

int64_t Standings::At(int32_t place) const {
    const int taken = IndexAt(_own);
    int index = IndexAt(place);
    if (index < 0 || place == _own) return 0;
    // Undoes the shift in PlaceOf: with the player at index 3, index 5 holds person 4.
    if (taken >= 0 && index > taken) --index;
    return index < _people ? PersonAt(index, _feat) : 0;
}

int32_t Standings::PlaceOf(int64_t id) const {
    const int taken = IndexAt(_own);
    const int index = OrderOf(id, _feat);
    if (index >= _people) return 0;
    return PlaceAt(taken >= 0 && index >= taken ? index + 1 : index);
}

std::vector<int64_t> Standings::Neighbours(int count) const {
    std::vector<int64_t> all;
    for (int index = 0; index < _people; ++index) all.push_back(PersonAt(index, _feat));
    // Without a place of his own the player counts as next after the last person.
    const int32_t own = _own ? _own : PlaceAt(_people);
    std::ranges::stable_sort(all, {}, [&](int64_t id) { return std::abs(PlaceOf(id) - own); });
    if (std::ssize(all) > count) all.resize(count);
    return all;
}

}  // namespace server
