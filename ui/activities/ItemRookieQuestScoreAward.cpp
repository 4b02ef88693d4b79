/*
 * Shows the chest for one score, with the player's points set against it.
 */
#include "ui/activities/ItemRookieQuestScoreAward.h"

#include "framework/GetString.h"
#include "player/PlayerData.h"
#include "player/parts/Quests.h"
#include "proto/Maps.h"
#include "proto/Player.pb.h"
#include "ui/widgets/ClaimRow.h"

namespace ui {

COMPONENT(ItemRookieQuestScoreAward) {}

void ItemRookieQuestScoreAward::SetData(int32_t score) {
    const auto& player = player::PlayerData::instance();
    const auto chest = proto::EntryOf(player.GameConf->rookiequestscoreaward(), score);
    // A score that has no chest in the player's settings leaves the row as it was.
    if (!chest) return;
    const int32_t own = player.quests->RookieQuestScore();
    // Colour and readiness turn at the same point: with 60 wanted, 40 is red and not ready, while
    // 60 is green and ready.
    Need<ClaimRow>("")->SetData(
        framework::GetString("UI_RookieQuestScoreCondition", score),
        config::Format(
            own < score ? "<color=#A93230>{0}</color>/{1}" : "<color=#35652F>{0}</color>/{1}", own,
            score),
        chest->value().objlist(),
        player::AwardStateOf(player.quests->RookieQuestScoreStatus.Get(score), own >= score));
}

}  // namespace ui
