#pragma once

#include <google/protobuf/message.h>

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "net/FrameReader.h"
#include "proto/Enums.pb.h"
#include "server/PracticeServer.h"

// Somebody who has written a client of his own: it logs in, and then sends any message.
class AnyClient {
 public:
    AnyClient(server::PracticeServer& server, const std::string& device);
    ~AnyClient();

    // The result code of the answer; none after a notice. Throws Error when the server hangs up.
    std::optional<Msg::TErrorCode> Send(const google::protobuf::Message& message);
    // By name, with its fields as text: Send("SellEquipR", "equipID: 1 sellNum: -1").
    std::optional<Msg::TErrorCode> Send(const std::string& name, const std::string& fields);

    std::vector<std::unique_ptr<google::protobuf::Message>> heard;  // after the last message

 private:
    void Write(const google::protobuf::Message& message);
    void Listen();

    server::PracticeServer& _server;
    const int _socket;
    net::FrameReader _reader;
};
