#pragma once

#include <string>

namespace net {

// Finds the host and connects; blocks. Answers the socket, ready for the frame loop. Throws Error.
int ConnectTo(const std::string& host, int port);

}  // namespace net
