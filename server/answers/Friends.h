#pragma once

#include "proto/Friends.pb.h"
#include "server/Kept.h"

namespace server {

// Only what has happened between them and the player: the rest follows from who they are.
inline const Kept<Msg::GetFriendListA> friends("friends");

bool IsFriend(Player& player, int64_t id);

}  // namespace server
