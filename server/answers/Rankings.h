#pragma once

#include "proto/Heroes.pb.h"
#include "proto/Ranking.pb.h"
#include "server/Kept.h"

namespace server {

// An award of this board waits for the player.
bool HasRankingAward(Player& player, Msg::TRankingType board);

}  // namespace server
