/*
 * Resolves a host name and tries its addresses in turn until one accepts a TCP connection. The
 * connecting itself blocks, with a time limit for each address; only the finished socket is made
 * non-blocking. The caller owns the socket and must close it.
 */
#include "net/Connecting.h"

#include <fcntl.h>
#include <netdb.h>
#include <netinet/in.h>
#include <netinet/tcp.h>
#include <sys/socket.h>
#include <sys/time.h>
#include <unistd.h>

#include <cerrno>
#include <cstring>
#include <memory>

#include "engine/core/Error.h"

namespace net {
namespace {

constexpr int KBufferBytes = 65536;
constexpr time_t KPatience = 20;  // seconds; the system itself would wait for minutes

template <class Value>
void SetOption(int socket, int level, int option, Value value) {
    ::setsockopt(socket, level, option, &value, sizeof value);
}

// -1 when it can't be reached; errno tells why.
int ConnectTo(const addrinfo& address) {
    const int socket = ::socket(address.ai_family, SOCK_STREAM | SOCK_CLOEXEC, IPPROTO_TCP);
    if (socket < 0) return -1;
    SetOption(socket, IPPROTO_TCP, TCP_NODELAY, 1);
    SetOption(socket, SOL_SOCKET, SO_RCVBUF, KBufferBytes);
    SetOption(socket, SOL_SOCKET, SO_SNDBUF, KBufferBytes);
    // On Linux the send timeout also limits connect, so it must be set before it.
    SetOption(socket, SOL_SOCKET, SO_SNDTIMEO, timeval{KPatience, 0});
    if (::connect(socket, address.ai_addr, address.ai_addrlen) == 0) return socket;
    // A connect that runs into the send timeout reports EINPROGRESS, which would read oddly as the
    // reason of a failure.
    const int reason = errno == EINPROGRESS ? ETIMEDOUT : errno;
    ::close(socket);
    // close may change errno, which the caller still reads.
    errno = reason;
    return -1;
}

}  // namespace

int ConnectTo(const std::string& host, int port) {
    addrinfo wanted{};
    wanted.ai_socktype = SOCK_STREAM;
    addrinfo* found = nullptr;
    int error = ::getaddrinfo(host.c_str(), std::to_string(port).c_str(), &wanted, &found);
    if (error != 0 || !found) throw engine::Error("{}: {}", host, ::gai_strerror(error));
    std::unique_ptr<addrinfo, decltype(&::freeaddrinfo)> addresses(found, &::freeaddrinfo);

    // A network may know the way to some of them only.
    int socket = -1;
    for (auto address = found; address && socket < 0; address = address->ai_next)
        socket = ConnectTo(*address);
    // With several addresses, this is the reason of the last one tried.
    if (socket < 0) throw engine::Error("{}: {}", host, std::strerror(errno));
    ::fcntl(socket, F_SETFL, ::fcntl(socket, F_GETFL) | O_NONBLOCK);
    return socket;
}

}  // namespace net
