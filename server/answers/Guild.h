/*
 * Gives the guild's answers one check: a guild_id of zero means no guild.
 */
#pragma once

#include "server/Player.h"
#include "server/Refusal.h"

namespace server {

inline Msg::GuildSelf& NeedGuild(Player& player) {
    auto& own = player.guild.self;
    if (own.guild_id() == 0) throw Refusal(Msg::ERR_GUILD_NO);
    return own;
}

}  // namespace server
