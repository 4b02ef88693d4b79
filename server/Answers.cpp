#include "server/Answers.h"

#include <map>

namespace server {
namespace {

std::map<Msg::MsgType, Answers::Handler>& Handlers() {
    static std::map<Msg::MsgType, Answers::Handler> handlers;
    return handlers;
}

}  // namespace

const Answers::Handler* Answers::Find(Msg::MsgType message) {
    auto found = Handlers().find(message);
    return found == Handlers().end() ? nullptr : &found->second;
}

bool Answers::Add(Msg::MsgType message, Handler handler) {
    Handlers()[message] = std::move(handler);
    return true;
}

}  // namespace server
