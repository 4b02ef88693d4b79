#include "net/Connecting.h"

#include <fcntl.h>
#include <netdb.h>
#include <netinet/in.h>
#include <netinet/tcp.h>
#include <sys/socket.h>
#include <unistd.h>

#include <cerrno>
#include <cstring>
#include <memory>

#include "engine/core/Error.h"

namespace net {
namespace {

constexpr int KBufferBytes = 65536;

void SetOption(int socket, int level, int option, int value) {
    ::setsockopt(socket, level, option, &value, sizeof value);
}

}  // namespace

int ConnectTo(const std::string& host, int port) {
    addrinfo wanted{};
    wanted.ai_socktype = SOCK_STREAM;
    addrinfo* found = nullptr;
    int error = ::getaddrinfo(host.c_str(), std::to_string(port).c_str(), &wanted, &found);
    if (error != 0 || !found) throw engine::Error("{}: {}", host, ::gai_strerror(error));
    std::unique_ptr<addrinfo, decltype(&::freeaddrinfo)> address(found, &::freeaddrinfo);

    int socket = ::socket(address->ai_family, SOCK_STREAM | SOCK_CLOEXEC, IPPROTO_TCP);
    if (socket < 0) throw engine::Error("{}: {}", host, std::strerror(errno));
    SetOption(socket, IPPROTO_TCP, TCP_NODELAY, 1);
    SetOption(socket, SOL_SOCKET, SO_RCVBUF, KBufferBytes);
    SetOption(socket, SOL_SOCKET, SO_SNDBUF, KBufferBytes);
    if (::connect(socket, address->ai_addr, address->ai_addrlen) != 0) {
        std::string reason = std::strerror(errno);
        ::close(socket);
        throw engine::Error("{}: {}", host, reason);
    }
    ::fcntl(socket, F_SETFL, ::fcntl(socket, F_GETFL) | O_NONBLOCK);
    return socket;
}

}  // namespace net
