/*
 * Fills one row with the gift for a given number of check-ins, which is also its key in the
 * configuration.
 */
#include "ui/welfare/ItemAccumulatedCheckInAward.h"

#include <algorithm>

#include "framework/GetString.h"
#include "player/PlayerData.h"
#include "player/parts/Welfare.h"
#include "proto/Maps.h"
#include "proto/Player.pb.h"
#include "ui/widgets/ClaimRow.h"

namespace ui {

COMPONENT(ItemAccumulatedCheckInAward) {}

void ItemAccumulatedCheckInAward::SetData(int32_t days) {
    const auto& player = player::PlayerData::instance();
    const auto gift = proto::EntryOf(player.GameConf->accumulatedcheckinaward(), days);
    // An unknown number leaves the row unchanged.
    if (!gift) return;
    const int32_t done = player.PlayerInfo->accumulatedcheckintimes();
    // The progress stops at the goal: for 7 days, 3 check-ins show 3/7 and 12 show 7/7.
    Need<ClaimRow>("")->SetData(
        framework::GetString("UI_AddUpCheckInNum", days),
        config::Format("{0}/{1}", std::min(days, done), days), gift->value().objlist(),
        player::AwardStateOf(player.welfare->AccumulatedCheckInStatus.Get(days), done >= days));
}

}  // namespace ui
