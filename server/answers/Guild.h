#pragma once

#include "proto/Guild.pb.h"
#include "server/Kept.h"

namespace server {

inline const Kept<Msg::GuildSelf> guild("guild");  // what the player is to his guild

}  // namespace server
