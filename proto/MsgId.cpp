/*
 * Translates between message names and their numeric ids, and tells which messages may go out
 * before the login. Both directions rest on one list of names, in which the position is the id.
 */
#include "proto/MsgId.h"

#include <iterator>
#include <unordered_map>

#include "engine/core/Error.h"

namespace proto {

// The first name has id 0. A name put in or taken out in the middle would shift the ids of all
// behind it.
static constexpr std::string_view KNames[] = {
#include "proto/MsgNames.inc"
};

Msg::MsgType MsgIdOf(std::string_view messageName) {
    static const auto ids = [] {
        std::unordered_map<std::string_view, Msg::MsgType> ids;
        // The size before the insertion is the next position. This holds only while no name occurs
        // twice: a repeated one wouldn't be added, and all later ids would be one too low.
        for (auto name : KNames) ids.emplace(name, static_cast<Msg::MsgType>(ids.size()));
        return ids;
    }();
    auto id = ids.find(messageName);
    if (id == ids.end()) throw engine::Error("no message id for {}", messageName);
    return id->second;
}

bool MayPrecedeLogin(Msg::MsgType id) {
    switch (id) {
        case Msg::ThePing:
        case Msg::TheResourceUpdateZipCheckR:
        case Msg::TheVersionCheckR:
        case Msg::TheDeviceLoginNewR:
        case Msg::TheAccountLoginNewR:
        case Msg::TheGetLoginPlayerR:
        case Msg::TheTableCheckR:
        case Msg::TheChangeServerR:
        case Msg::ThePlayerLoginR:
            return true;
        // A message that isn't listed has to wait for the login, so a new one for the time before
        // it must be added above.
        default:
            return false;
    }
}

std::string MsgIdText(Msg::MsgType id) {
    // An id past the end of the list has no name, so it is shown as a number instead of reading
    // beyond the list.
    if (id >= std::size(KNames)) return std::to_string(id);
    return "The" + std::string(KNames[id]);
}

}  // namespace proto
