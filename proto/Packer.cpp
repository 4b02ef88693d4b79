#include "proto/Packer.h"

#include <google/protobuf/generated_message_bases.h>

#include "engine/core/Error.h"
#include "proto/MsgId.h"

namespace proto {

static constexpr size_t KIdSize = 2;

std::string Packer::PackMsg(const google::protobuf::Message& message) {
    auto id = MsgIdOf(engine::TypeName(typeid(message)));
    std::string body = {static_cast<char>(id & 0xff), static_cast<char>(id >> 8)};
    message.AppendToString(&body);
    return body;
}

Msg::MsgType Packer::UnpackMsgType(std::string_view body) {
    if (body.size() < KIdSize) {
        throw engine::Error("a message of {} bytes has no id", body.size());
    }
    auto byte = [&](size_t index) { return static_cast<unsigned char>(body[index]); };
    return static_cast<Msg::MsgType>(byte(0) | byte(1) << 8);
}

void Packer::UnpackMsg(std::string_view body, google::protobuf::Message& message) {
    UnpackMsgType(body);
    body.remove_prefix(KIdSize);
    if (!message.ParseFromArray(body.data(), static_cast<int>(body.size()))) {
        throw engine::Error("damaged message {} of {} bytes", engine::TypeName(typeid(message)),
                            body.size());
    }
    // The classes drop fields that they don't know, but those without any fields keep them. Their
    // base tells which these are: descriptors would have to be built, and stay.
    if (dynamic_cast<google::protobuf::internal::ZeroFieldsBase*>(&message)) message.Clear();
}

}  // namespace proto
