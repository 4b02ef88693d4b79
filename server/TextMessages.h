#pragma once

#include <memory>
#include <string>
#include <string_view>

namespace google::protobuf {
class Message;
}

namespace server {

// Messages as people read and write them: "name: \"Rusk\" level: 12 copy { copyID: 203 }".
std::string TextOf(const google::protobuf::Message& message);
// Throws Error naming the message, the line and the fault.
void FromTextOf(std::string_view text, google::protobuf::Message& message);

// An empty message by its name. Throws Error when there is no such message.
std::unique_ptr<google::protobuf::Message> MessageNamed(std::string_view name);

}  // namespace server
