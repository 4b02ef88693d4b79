/*
 * Turns a player into text and back, and sends him pushes. Parts is the one list of names and
 * messages that both directions go by, so whatever is entered there is both written and read. The
 * text begins with the device, and each message follows below its name in brackets.
 */
#include "server/Player.h"

#include <algorithm>
#include <map>
#include <sstream>

#include "engine/core/Error.h"
#include "engine/core/Values.h"
#include "server/GameConnection.h"
#include "server/TextMessages.h"

namespace server {

std::vector<std::pair<std::string, google::protobuf::Message*>> Player::Parts() {
    std::vector<std::pair<std::string, google::protobuf::Message*>> parts = {
        {"info", &info},
        {"heroes", &heroes},
        {"data", &data},
        {"guild", &guild.self},
        {"guild_mill", &guild.mill},
        {"guild_members", &guild.all},
        {"guild_applicants", &guild.applicants},
        {"guild_journal", &guild.journal},
        {"guild_gifts", &guild.gifts},
        {"guild_requests", &guild.requests}};
    for (auto& [name, part] : KeptPart::All()) parts.emplace_back(name, &part->Of(*this));
    return parts;
}

void Player::Push(const google::protobuf::Message& message) const {
    // A push that comes while he can't hear it is dropped, not kept for later.
    if (connection && hears) connection->Send(message);
}

std::string Player::ToText() const {
    std::string text = "device " + device + "\n";
    // Parts hands out pointers that FromText writes through, hence the cast; here the messages are
    // only turned into text.
    for (auto& [name, message] : const_cast<Player*>(this)->Parts())
        text += "\n[" + name + "]\n" + TextOf(*message);
    return text;
}

// Each part is read below empty lines in place of those before it, so that a fault names the line
// of the whole text.
void Player::FromText(std::string_view text) {
    auto parts = Parts();
    std::map<google::protobuf::Message*, std::string> texts;
    std::string* part = nullptr;
    std::istringstream lines{std::string(text)};
    long number = 1;
    auto fail = [&](const char* fault) { throw engine::Error("line {}: {}", number, fault); };
    for (std::string line; std::getline(lines, line); ++number) {
        if (line.starts_with('[')) {
            auto known = std::ranges::find(parts, line.substr(1, line.find(']') - 1),
                                           [](auto& entry) { return entry.first; });
            if (known == parts.end()) fail("a player has no such part");
            part = &texts[known->second];
            part->append(number - std::ranges::count(*part, '\n'), '\n');
        } else if (part) {
            *part += line + "\n";
        } else if (number == 1 && line.starts_with("device ")) {
            device = line.substr(7);
        } else if (number == 2 && line.starts_with("days old ")) {
            daysOld = engine::ParseValue<int>(line.substr(9));
        } else if (!line.empty()) {
            fail("belongs to no part");
        }
    }
    if (device.empty()) throw engine::Error("line 1: names no device");
    // The messages are filled only after the whole text has been split; a part that the text
    // doesn't name isn't touched.
    for (auto& [message, lines] : texts) FromTextOf(lines, *message);
}

}  // namespace server
