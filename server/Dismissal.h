#pragma once

#include <google/protobuf/wrappers.pb.h>

#include <vector>

#include "server/Player.h"

namespace server {

// These heroes leave the player, and every team and seat of his.
void Dismiss(Player& player, const std::vector<int64_t>& heroes);

// The last id among those who have gone. No other hero gets it: errands and offers may still name
// them.
inline const Kept<google::protobuf::Int64Value> lastGone("lastGone");

}  // namespace server
