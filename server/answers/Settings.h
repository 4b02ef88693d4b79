#pragma once

#include <string>

#include "server/Player.h"

namespace server {

// One of the gift codes that are known here, in small letters.
bool HasUsedCode(Player& player, const std::string& code);

}  // namespace server
