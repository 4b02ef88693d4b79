#pragma once

#include <vector>

#include "config/tables/RecordRef.h"
#include "config/tables/heroes.pb.h"
#include "config/tables/wonder_summon.pb.h"
#include "proto/Records.pb.h"

namespace config {

using HeroRecord = RecordRef<Config::heroes_Record>;

// The heroes from whom a player chooses the one that his wonder summons lead to.
std::vector<HeroRecord> WonderHeroes();
// The one that he has chosen, by its id. Until he does (0) it is the last of the table.
HeroRecord WonderHero(int32_t chosen);
// The summon that is sure to bring him; rarer camps let one wait longer.
int32_t WonderSummonsFor(const Config::heroes_Record& hero);

// What an entry of the table wonder_summon gives: a thing, or the hero whom the player awaits.
Msg::LootObject WonderAward(const Config::wonder_summon_Record& entry,
                            const Config::heroes_Record& hero);

}  // namespace config
