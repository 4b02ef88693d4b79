#pragma once

#include "proto/Guild.pb.h"
#include "server/Kept.h"
#include "server/Refusal.h"

namespace server {

inline const Kept<Msg::GuildSelf> guild("guild");  // what the player is to his guild

inline Msg::GuildSelf& NeedGuild(Player& player) {
    auto& own = guild(player);
    if (own.guild_id() == 0) throw Refusal(Msg::ERR_GUILD_NO);
    return own;
}

}  // namespace server
