#pragma once

#include <google/protobuf/wrappers.pb.h>

#include "proto/Chat.pb.h"
#include "server/Kept.h"

namespace server {

inline const Kept<Msg::GetCacheChatListA> chat("chat");
inline const Kept<google::protobuf::Int32Value> language("language");  // in which the others talk

// A line of content/practice/talk.txt whose key begins so, in the player's language.
std::string TalkAbout(Player& player, const std::string& key, uint32_t choice);

}  // namespace server
