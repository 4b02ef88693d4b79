#include "ui/activities/ItemRookieQuestScoreAward.h"

#include "framework/Fill.h"
#include "framework/GetString.h"
#include "player/PlayerData.h"
#include "player/parts/Quests.h"
#include "proto/Maps.h"
#include "proto/Player.pb.h"
#include "ui/widgets/AwardGrid.h"
#include "ui/widgets/ClaimButton.h"

namespace ui {

using player::AwardState;

COMPONENT(ItemRookieQuestScoreAward) {}

void ItemRookieQuestScoreAward::SetData(int32_t score) {
    const auto& player = player::PlayerData::instance();
    const int32_t own = player.quests->RookieQuestScore();
    const bool isTaken = player.quests->RookieQuestScoreStatus.Get(score);
    framework::Fill(this)
        .Text("TitleText",
              config::Format(framework::GetString("UI_RookieQuestScoreCondition"), score))
        .Text("TimesText", config::Format(own < score ? "<color=#A93230>{0}</color>/{1}"
                                                      : "<color=#46803F>{0}</color>/{1}",
                                          own, score))
        .Shown("Ready", !isTaken && own >= score);
    if (const auto chest = proto::EntryOf(player.GameConf->rookiequestscoreaward(), score))
        Need<AwardGrid>("AwardPos")->SetData(chest->value().objlist());
    Need<ClaimButton>("ReceiveBtn")
        ->SetState(isTaken        ? AwardState::Taken
                   : own >= score ? AwardState::Ready
                                  : AwardState::Locked);
}

}  // namespace ui
