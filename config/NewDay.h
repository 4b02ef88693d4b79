#pragma once

#include "proto/Named.h"

namespace config {

// What a new day makes possible again, for client and server alike. Only the server forgets which
// daily red dots were looked at, and the attempts at ladder and dragon: the client asks for these.
void ForgetDay(Msg::PlayerInfo& info);
void ForgetDay(Msg::EventCopyInfo& copy);
void ForgetDay(Msg::FriendInfo& gifts);
void ForgetDay(Msg::GuildSelf& guild);
void ForgetDay(Msg::GuildMonsterPInfo& fights);

}  // namespace config
