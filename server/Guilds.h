#pragma once

#include <vector>

#include "proto/Guild.pb.h"
#include "server/Player.h"

namespace server {

// The guilds that the player meets. Those of the rivals follow from a table, and each rival's from
// his id; only the one that the player is in changes, and is kept with him (OwnGuild).

enum Joining { Direct, ByRequest, Closed };  // how somebody comes into a guild

// The guild of a rival; an empty record if he has none.
Msg::GuildBaseInfo GuildOf(Player& player, int64_t id);
// One with its members. Throws the Refusal if there is none.
Msg::GuildAllA GuildWithMembers(Player& player, int32_t guildID);
// The same as if the player had never been in it.
Msg::GuildAllA GuildFromTable(Player& player, int32_t guildID);
// All of them, the best first, with their ranks.
std::vector<Msg::GuildBaseInfo> AllGuilds(Player& player);

// The player or a rival, as lists of members and applicants show him.
Msg::GuildMemberInfo MemberOf(Player& player, int64_t id);
// Somebody who is there, has no guild yet and at least so much power. Another one with each beat; 0
// if nobody is left.
int64_t SomebodyWithoutGuild(Player& player, int64_t beat, int32_t power);
int32_t RoomIn(const Msg::GuildBaseInfo& guild);

}  // namespace server
