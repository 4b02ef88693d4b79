#pragma once

#include <vector>

#include "config/tables/quest_award.pb.h"
#include "proto/Records.pb.h"

namespace config {

// The type of a row in quest_award, also in what claims it: chests of a period, levels of a pass.
// Quests have a period, too.
enum TQuestAwardType { Daily = 1, Weekly = 2, BattlePass = 3, TrailPass = 4 };

// What is claimed of a pass's level: its first award is for everybody, the others are for who has
// bought the pass.
enum TPassClaim { Nothing = 0, Free = 1, All = 2 };

// Medals of a pass count once it has begun. A player's first day is 1.
bool HasPassBegun(TQuestAwardType pass, int32_t day);

// What a chest of the day's or week's quests holds: gold and points grow with the player.
std::vector<Msg::LootObject> ChestContent(const Config::quest_award_Record& chest, int32_t level,
                                          int32_t day);

}  // namespace config
