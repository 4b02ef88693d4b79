#pragma once

#include <optional>
#include <set>

#include "player/Records.h"

namespace ui {

// Who could go on an errand, chosen among the player's heroes in their order; nobody who is away.
// None when what the errand wants can't be met. Fewer than it takes when there aren't enough others
// who are free.
//
// It builds the team around one hero after the other and takes the first fitting ones beside him,
// so it may miss a team that exists. The first hero of the list never just fills a place.
std::optional<player::HeroList> QuickTeam(const Config::hero_mission_Record& errand,
                                          const player::HeroList& heroes,
                                          const std::set<int64_t>& away);

// Puts others beside those who are chosen, the last of the list first, until so many go or nobody
// is left.
void FillUp(player::HeroList& team, int32_t size, const player::HeroList& heroes,
            const std::set<int64_t>& away);

}  // namespace ui
