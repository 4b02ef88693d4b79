#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "battle/Units.h"

namespace battle {

struct Spot;

// Two teams as one line of text, left and right of the bar:
//
//     old-brine-5 lv 40, rusk-3 lv 38 @5 | capling boss lv 30, capling lv 30
//
// A figure with stars is a hero, an armour with stars the role unit, a figure without them a
// monster. "lv" is the level (1), "tier" a hero's tier (0), "@" the place on the grid, 1 to 9 (the
// next free one). Monsters may be "elite" or "boss", and of a later "grade" (1 to 3).
struct Member {
    std::string figure;
    int32_t star = 0;  // 0: a monster
    int32_t level = 1, tier = 0, location = 0, grade = 1;
    TBodySize size = TBodySize::Mob;
};
struct Teams {
    std::vector<Member> left, right;
};

// Throws Error that names the word that it doesn't know, or who has no place of his own.
Teams ParseTeams(std::string_view line);

// The teams that stand in the field, as such a line.
std::string TextOf(const FightManager& fight);

// Makes the units of both teams, each around its spot. Throws Error for a figure that no table has.
void Stage(FightManager& fight, const Teams& teams, const Spot& left, const Spot& right);

}  // namespace battle
