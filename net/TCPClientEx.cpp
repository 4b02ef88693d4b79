/*
 * A detached thread makes the connection and leaves its outcome in a shared Attempt; Update, in
 * the frame loop, takes the socket from there, and from then on reading, writing and closing stay
 * in that loop. Each Update takes the result first, then reads what has come, then counts the
 * silence. Received bytes go through the FrameReader, which cuts them into bodies for
 * OnMsgReceived, and Send frames a body before writing it.
 */
#include "net/TCPClientEx.h"

#include <poll.h>
#include <sys/socket.h>
#include <unistd.h>

#include <cerrno>
#include <thread>
#include <utility>

#include "engine/core/Error.h"
#include "engine/core/Log.h"
#include "net/Connecting.h"

namespace net {

namespace {

constexpr float KTimeOut = 30;       // seconds without traffic
constexpr int KSendPatience = 2000;  // milliseconds for a peer that doesn't read

}  // namespace

// Owned by the client and the thread together, so the client may be destroyed while the thread
// still connects. Whoever lets go last runs the destructor, which closes a socket that nobody took
// over.
struct TCPClientEx::Attempt {
    std::atomic<int> rlt = 0;  // 0 not yet known, 1 connected, -1 failed; written last
    std::atomic<int> socket = -1;
    ~Attempt() {
        if (socket >= 0) ::close(socket);
    }
};

TCPClientEx::~TCPClientEx() {
    Close();
}

void TCPClientEx::BeginConnect(const std::string& host, int port) {
    // _attempt is never reset, so a second call throws even after the first has failed.
    if (_attempt) throw engine::Error("重复连接!");
    _attempt = std::make_shared<Attempt>();
    std::thread([attempt = _attempt, host, port] {
        try {
            attempt->socket = ConnectTo(host, port);
            attempt->rlt = 1;
        } catch (const engine::Error& error) {
            engine::Log::Error(error.what());
            attempt->rlt = -1;
        }
    }).detach();
}

void TCPClientEx::Update(float delta) {
    TakeResult();
    if (!Connected()) return;
    try {
        Receive();
    } catch (const std::exception& error) {
        return Break(error.what());
    }
    if (!Connected()) return;
    _dur += delta;
    if (_dur < KTimeOut) return;
    Disconnect();
}

void TCPClientEx::TakeResult() {
    if (!_attempt || _attempt->rlt == 0 || !OnResult) return;
    bool isConnected = _attempt->rlt > 0;
    // The exchange leaves -1 behind, so ~Attempt doesn't close the descriptor that _socket owns
    // now.
    if (isConnected) _socket = _attempt->socket.exchange(-1);
    // Emptied before the call, so later Updates return early above and the handler runs once.
    auto result = std::exchange(OnResult, nullptr);
    result(isConnected);
}

// A handler may close the connection; then nothing more is read.
void TCPClientEx::Receive() {
    char buffer[65536];
    std::string body;
    while (Connected()) {
        ssize_t count = ::recv(_socket, buffer, sizeof buffer, 0);
        if (count <= 0) return;
        _reader.Add({buffer, static_cast<size_t>(count)});
        while (Connected() && _reader.Next(body)) {
            _dur = 0;
            if (OnMsgReceived) OnMsgReceived(body);
        }
    }
}

void TCPClientEx::Send(std::string_view body) {
    // Framed before the connection is checked, so a body that is too large throws even when
    // nothing is connected.
    std::string frame = FrameReader::Frame(body);
    if (!Connected()) return;
    if (Write(frame)) {
        _dur = 0;
    } else {
        Disconnect();
    }
}

bool TCPClientEx::Write(std::string_view bytes) {
    while (!bytes.empty()) {
        ssize_t count = ::send(_socket, bytes.data(), bytes.size(), MSG_NOSIGNAL);
        if (count > 0) {
            bytes.remove_prefix(static_cast<size_t>(count));
            continue;
        }
        // A full send buffer isn't a failure yet: the loop waits for room, holding up the frame
        // meanwhile. False may leave half a frame sent, which is why Send then disconnects.
        if (errno == EINTR) continue;
        if (errno != EAGAIN && errno != EWOULDBLOCK) return false;
        pollfd writable{_socket, POLLOUT, 0};
        if (::poll(&writable, 1, KSendPatience) <= 0) return false;
    }
    return true;
}

void TCPClientEx::Disconnect() {
    // Closed first, so the handler already finds Connected() false.
    Close();
    if (OnDisconnected) OnDisconnected();
}

void TCPClientEx::Break(std::string_view error) {
    engine::Log::Error("TCPClientEx Exception: {}", error);
    Close();
    if (OnError) OnError();
}

void TCPClientEx::Close() {
    if (_socket >= 0) ::close(std::exchange(_socket, -1));
}

}  // namespace net
