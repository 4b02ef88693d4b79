#pragma once

#include <string>

namespace engine {

// Throws Error for an address that is neither https nor plain http on this machine. True when its
// host is this machine.
bool CheckAddress(const std::string& address);

}  // namespace engine
