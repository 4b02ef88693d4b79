/*
 * Keeps one handler for each message type, along with the place in the source that registered it.
 */
#include "server/Answers.h"

#include <map>

#include "engine/core/Twice.h"

namespace server {
namespace {

struct Entry {
    Answers::Handler handler;
    std::source_location place;
};

std::map<Msg::MsgType, Entry>& Handlers() {
    // Made at the first call, because ANSWER and NOTICE register from static variables of other
    // files, whose order of initialisation isn't fixed.
    static std::map<Msg::MsgType, Entry> handlers;
    return handlers;
}

}  // namespace

const Answers::Handler* Answers::Find(Msg::MsgType message) {
    auto found = Handlers().find(message);
    return found == Handlers().end() ? nullptr : &found->second.handler;
}

bool Answers::Add(Msg::MsgType message, Handler handler, const std::source_location& place) {
    auto [found, isNew] = Handlers().try_emplace(message, Entry{std::move(handler), place});
    if (!isNew) engine::ThrowTwice(proto::MsgIdText(message), found->second.place, place);
    return true;
}

}  // namespace server
