/*
 * Reads and writes one client's socket without waiting: what arrives goes to OnBytes, and queued
 * pieces leave from the front, a call at a time.
 */
#include "server/Peer.h"

#include <sys/socket.h>
#include <unistd.h>

#include <cerrno>
#include <utility>

#include "engine/core/Log.h"

namespace server {
namespace {

// After these errors the socket is still usable, and a later call tries again.
bool MayGoOn() {
    return errno == EAGAIN || errno == EWOULDBLOCK || errno == EINTR;
}

}  // namespace

void Peer::Receive() {
    char bytes[65536];
    ssize_t count = ::recv(_socket, bytes, sizeof bytes, MSG_DONTWAIT);
    if (count > 0) {
        bool isGood = engine::Guard("what a client sent", [&] {
            OnBytes({bytes, static_cast<size_t>(count)});
        });
        if (!isGood) Close();
    } else if (count == 0 || !MayGoOn()) {
        Close();
    }
}

void Peer::SendPiece() {
    if (!IsOpen() || _pieces.empty()) return;
    auto& piece = _pieces.front();
    ssize_t count = ::send(_socket, piece.data(), piece.size(), MSG_DONTWAIT | MSG_NOSIGNAL);
    if (count < 0) {
        if (!MayGoOn()) Close();
        return;
    }
    // Perhaps only a part was sent; the rest stays in front for the next call.
    piece.erase(0, static_cast<size_t>(count));
    if (piece.empty()) _pieces.pop_front();
    if (_pieces.empty() && _endsWhenSent) Close();
}

void Peer::Close() {
    // The -1 makes a second Close, such as the destructor's, do nothing.
    if (_socket >= 0) ::close(std::exchange(_socket, -1));
}

}  // namespace server
