#pragma once

#include "proto/Friends.pb.h"
#include "server/Kept.h"

namespace server {

inline const Kept<Msg::GetFriendListA> friends("friends");

}  // namespace server
