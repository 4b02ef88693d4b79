/*
 * Opens a non-blocking TCP socket on the loopback address and hands out its clients one by one.
 */
#include "server/Listener.h"

#include <arpa/inet.h>
#include <netinet/tcp.h>
#include <sys/socket.h>
#include <unistd.h>

#include <cerrno>
#include <cstring>
#include <string>

#include "engine/core/Error.h"

namespace server {
namespace {

void Switch(int socket, int level, int option) {
    int on = 1;
    ::setsockopt(socket, level, option, &on, sizeof on);
}

}  // namespace

Listener::Listener(int port)
    : _socket(::socket(AF_INET, SOCK_STREAM | SOCK_NONBLOCK | SOCK_CLOEXEC, 0)) {
    // Has to come before bind: otherwise connections of an earlier run that are still winding down
    // can keep the port taken.
    Switch(_socket, SOL_SOCKET, SO_REUSEADDR);
    sockaddr_in address{};
    address.sin_family = AF_INET;
    address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    address.sin_port = htons(static_cast<uint16_t>(port));
    socklen_t size = sizeof address;
    auto place = reinterpret_cast<sockaddr*>(&address);
    if (::bind(_socket, place, size) != 0 || ::listen(_socket, 16) != 0) {
        // The text is fetched first, as close may change errno. Closing is needed here because no
        // destructor runs after a constructor throws.
        std::string reason = std::strerror(errno);
        ::close(_socket);
        throw engine::Error("port {}: {}", port, reason);
    }
    ::getsockname(_socket, place, &size);
    // For port 0 the system has chosen one, and getsockname has written it into the address.
    _port = ntohs(address.sin_port);
}

Listener::~Listener() {
    ::close(_socket);
}

int Listener::Accept() const {
    // Accepted sockets don't inherit these flags from the listening one on Linux, so they are
    // given again.
    int client = ::accept4(_socket, nullptr, nullptr, SOCK_NONBLOCK | SOCK_CLOEXEC);
    if (client >= 0) Switch(client, IPPROTO_TCP, TCP_NODELAY);
    return client;
}

}  // namespace server
