#pragma once

#include <atomic>
#include <functional>
#include <memory>
#include <string>
#include <string_view>

#include "net/FrameReader.h"

namespace net {

// One TCP connection to the game server. Finding the host and connecting happen on a thread of its
// own, all else in the frame loop: the owner calls Update once a frame. Never connected twice.
class TCPClientEx {
 public:
    std::function<void(bool)> OnResult;  // how connecting ended, once
    std::function<void()> OnDisconnected;
    std::function<void(std::string_view)> OnMsgReceived;  // the body of one frame
    std::function<void()> OnError;  // reading or a handler failed; it is closed

    ~TCPClientEx();

    void BeginConnect(const std::string& host, int port);
    // A close by the peer shows at the next send that fails.
    bool Connected() const { return _socket >= 0; }
    // delta: the frame's game time, for the 30 seconds after which a silent connection is closed.
    void Update(float delta);
    // Throws Error for a body that is too large; without a connection the body is dropped.
    void Send(std::string_view body);
    void Disconnect();
    void Break(std::string_view error);  // as if reading had failed

 private:
    struct Attempt;  // what the connecting thread and this share

    void TakeResult();
    void Receive();
    bool Write(std::string_view bytes);
    void Close();

    std::shared_ptr<Attempt> _attempt;
    int _socket = -1;
    FrameReader _reader;
    float _dur = 0;  // seconds without traffic
};

}  // namespace net
