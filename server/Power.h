#pragma once

#include "server/Player.h"

namespace server {

// The fighting power of a team, as the client sums it up for its own screens: both have to show the
// same. Without a formation there it is the leader's alone.
double PowerOf(const Player& player, int32_t formation);
double PowerOf(const Player& player, const Msg::FormationInfo& team);

// With the team of the campaign he is compared with others.
double PowerOf(const Player& player);

// What a hero has as a fight begins: one of the player, with what the campaign's team gives him,
// and one who belongs to nobody.
double HealthOf(const Player& player, const Msg::HeroInfo& hero);
double HealthOf(const Msg::HeroInfo& stranger);

}  // namespace server
