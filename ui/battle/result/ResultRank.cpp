/*
 * Fills in the player's ladder rank, by how much he has bettered his best, and the reward, or
 * takes no room if there is no gain.
 */
#include "ui/battle/result/ResultRank.h"

#include "framework/Fill.h"
#include "player/PlayerData.h"
#include "player/parts/Pvp.h"

namespace ui {

COMPONENT(ResultRank) {}

bool ResultRank::SetData(const battle::FightResult& result) {
    if (result.maxRankChange < 1) return false;
    // CurRank takes the gain, not a rank.
    framework::Fill(this)
        .Text("HighRank", std::to_string(player::PlayerData::instance().pvp->LadderRank))
        .Text("CurRank", std::to_string(result.maxRankChange))
        .Text("Num", std::to_string(result.getRmb));
    return true;
}

}  // namespace ui
