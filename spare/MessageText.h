#pragma once

#include <string>

namespace google::protobuf {
class Message;
}

namespace spare {

// One line for the log: the message's name and its fields. What somebody could log in with never
// shows: a kind of message that carries it has only its name.
std::string MessageText(const google::protobuf::Message& message);

}  // namespace spare
