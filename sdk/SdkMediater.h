#pragma once

#include <string>

namespace sdk {

class SdkMediater {
 public:
    // The id by which the server knows this installation. It opens the player's account: it is sent
    // to the game server only and never stands in a log.
    static std::string GetUUID();
};

}  // namespace sdk
