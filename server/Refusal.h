#pragma once

#include <memory>
#include <string>

#include "proto/Enums.pb.h"

namespace google::protobuf {
class Message;
}

namespace server {

// Thrown by handlers: the request is answered with this result code and nothing else.
struct Refusal {
    explicit Refusal(Msg::TErrorCode code) : code(code) {}
    Msg::TErrorCode code;

    // Few answers have no result code: the log tells that they arrive as a success.
    void WriteTo(google::protobuf::Message& answer) const;
};

// All by name: Refused("GuildRightA", "ERR_GUILD_FULL"). Throws Error when there is no such answer.
std::unique_ptr<google::protobuf::Message> Refused(const std::string& answer,
                                                   const std::string& code);

}  // namespace server
