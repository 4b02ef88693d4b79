/*
 * Registers each KeptPart under its name, and makes a player's message for it when it is first
 * asked for.
 */
#include "server/Kept.h"

#include "engine/core/Twice.h"
#include "server/Player.h"

namespace server {
namespace {

// A local static is built at the first call, so global parts can register in whatever order their
// files are initialized.
std::map<std::string, const KeptPart*>& Known() {
    static std::map<std::string, const KeptPart*> known;
    return known;
}

}  // namespace

KeptPart::KeptPart(const char* name, Make make, const std::source_location& place)
    : _make(make), _place(place) {
    auto [found, isNew] = Known().try_emplace(name, this);
    if (!isNew) engine::ThrowTwice(name, found->second->_place, place);
}

const std::map<std::string, const KeptPart*>& KeptPart::All() {
    return Known();
}

google::protobuf::Message& KeptPart::Of(Player& player) const {
    auto& message = player.kept[this];
    if (!message) message = _make();
    return *message;
}

}  // namespace server
