#include "server/Player.h"

#include <google/protobuf/text_format.h>

#include "engine/core/Error.h"
#include "server/GameConnection.h"
#include "server/TextMessages.h"

namespace server {

std::vector<std::pair<std::string, google::protobuf::Message*>> Player::Parts() {
    return {{"info", &info},   {"heroes", &heroes},   {"data", &data},
            {"arena", &arena}, {"friends", &friends}, {"mails", &mails},
            {"chat", &chat},   {"trail", &trail},     {"activities", &activities},
            {"gifts", &gifts}};
}

void Player::Push(const google::protobuf::Message& message) const {
    if (connection) connection->Send(message);
}

std::string Player::ToText() const {
    std::string text = "device " + device + "\n";
    for (auto& [name, message] : const_cast<Player*>(this)->Parts())
        text += "\n[" + name + "]\n" + TextOf(*message);
    return text;
}

void Player::FromText(std::string_view text) {
    auto parts = Parts();
    for (size_t start = 0; start < text.size();) {
        size_t end = text.find("\n[", start);
        auto part = text.substr(start, end - start);
        start = end == text.npos ? end : end + 1;
        if (part.starts_with("device ")) device = part.substr(7, part.find('\n') - 7);
        if (!part.starts_with('[')) continue;
        auto name = part.substr(1, part.find(']') - 1);
        for (auto& [known, message] : parts)
            if (known == name) FromTextOf(part.substr(name.size() + 2), *message);
    }
}

}  // namespace server
