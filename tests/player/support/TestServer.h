#pragma once

#include <google/protobuf/message.h>

#include <functional>
#include <string>
#include <vector>

#include "engine/core/Engine.h"
#include "net/FrameReader.h"

// The other end of the client's connection, played by the test. Bytes on loopback need a moment of
// the real clock, so frames run until what is waited for is there.
class TestServer {
 public:
    explicit TestServer(engine::Engine& engine);
    ~TestServer();

    void Send(const google::protobuf::Message& message);
    void SendBytes(std::string_view bytes);  // of whole frames
    void WaitFor(const std::function<bool()>& condition);
    // Runs until all that was sent has been taken: the client answers a last question.
    void Settle();
    // What the client has sent since the last call: "GuildAllR { guild_id: 7 }".
    std::vector<std::string> TakeReceived();

 private:
    void Receive();

    engine::Engine& _engine;
    int _socket = -1;
    net::FrameReader _reader;
    std::vector<std::string> _received;
};
