#pragma once

#include <atomic>
#include <functional>
#include <memory>
#include <string>
#include <string_view>

#include "spare/MessageLink.h"

namespace spare {

// A connection to the game server like TCPClientEx, over datagrams: each message of the link holds
// one frame. Nothing uses it yet.
class KCPClient {
 public:
    std::function<void(bool)> OnResult;  // how connecting ended, once
    std::function<void()> OnDisconnected;
    std::function<void(std::string_view)> OnMsgReceived;  // the body of one frame

    using MakeLink = std::function<std::shared_ptr<MessageLink>(const MessageLink::Settings&)>;
    explicit KCPClient(MakeLink makeLink) : _makeLink(std::move(makeLink)) {}

    void BeginConnect(const std::string& host, int port);  // on a thread of its own
    bool Connected() const { return _isConnected && _link->Connected(); }
    // delta: the frame's game time, for the 20 seconds after which a silent server is given up.
    void Update(float delta);
    // Throws Error for a body that is too large; without a connection the body is dropped.
    void Send(std::string_view body);
    void Disconnect();

 private:
    void TakeResult();
    void Recv(std::string_view message);

    MakeLink _makeLink;
    std::shared_ptr<MessageLink> _link;
    std::shared_ptr<std::atomic<int>> _rlt;  // 0 not yet known, 1 connected, -1 failed
    bool _isConnected = false;
    float _dur = 0;  // seconds since the last message
};

}  // namespace spare
