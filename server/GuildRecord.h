#pragma once

#include "proto/Guild.pb.h"

namespace server {

// All that the server keeps of the guild that the player is in. Whoever leaves it begins a new one.
struct GuildRecord {
    Msg::GuildSelf self;   // what the player is to it
    Msg::GuildMillA mill;  // his order, if he has one
    Msg::GuildAllA all;    // the guild and its members
    Msg::GuildApplyA applicants;
    Msg::GuildNotify journal;
    Msg::GuildMonsterContributionRankA gifts;  // since the last monster
    // While he is in none: those that he has asked to take him, p_id of each, and when.
    Msg::GuildNotify requests;
};

}  // namespace server
