#pragma once

#include "proto/Chat.pb.h"
#include "server/Kept.h"

namespace server {

inline const Kept<Msg::GetCacheChatListA> chat("chat");

}  // namespace server
