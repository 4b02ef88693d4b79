#pragma once

#include <string>
#include <string_view>

#include "proto/MsgType.h"

namespace google::protobuf {
class Message;
}

namespace proto {

// A message as bytes, as it travels and as replays keep it: its id in two bytes, the low one first,
// then its encoding.
class Packer {
 public:
    static std::string PackMsg(const google::protobuf::Message& message);

    // Both throw Error for bytes that hold no message. Which class an id means is the caller's to
    // know.
    static Msg::MsgType UnpackMsgType(std::string_view body);
    static void UnpackMsg(std::string_view body, google::protobuf::Message& message);

    template <class Message>
    static Message UnpackMsg(std::string_view body) {
        Message message;
        UnpackMsg(body, message);
        return message;
    }
};

}  // namespace proto
