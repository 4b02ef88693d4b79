#pragma once

#include <vector>

#include "server/Player.h"

namespace server {

// These heroes leave the player, and every team and seat of his.
void Dismiss(Player& player, const std::vector<int64_t>& heroes);

}  // namespace server
