#pragma once

#include <string>
#include <string_view>

#include "engine/core/TypeName.h"
#include "proto/MsgType.h"

namespace proto {

// The id by a message's name, ThePing for "Ping". Throws Error for a name that has none. Ask the
// class for the name: a message would build the descriptors of all others, and keep them.
Msg::MsgType MsgIdOf(std::string_view messageName);

// The id of a class: MsgId<Msg::Ping>() is Msg::ThePing.
template <class Message>
Msg::MsgType MsgId() {
    static const Msg::MsgType id = MsgIdOf(engine::TypeName(typeid(Message)));
    return id;
}

// Whether the client may send it before its player has logged in.
bool MayPrecedeLogin(Msg::MsgType id);

// For the log: "ThePing", or the number when no message has this id.
std::string MsgIdText(Msg::MsgType id);

}  // namespace proto
