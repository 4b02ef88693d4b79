#pragma once

#include "proto/Enums.pb.h"

namespace google::protobuf {
class Message;
}

namespace server {

// Thrown by handlers: the request is answered with this result code and nothing else.
struct Refusal {
    explicit Refusal(Msg::TErrorCode code) : code(code) {}
    Msg::TErrorCode code;

    // Answers without a result code stay as they are.
    void WriteTo(google::protobuf::Message& answer) const;
};

}  // namespace server
