#include "ui/welfare/ItemAccumulatedCheckInAward.h"

#include <algorithm>

#include "framework/Fill.h"
#include "framework/GetString.h"
#include "player/PlayerData.h"
#include "player/parts/Welfare.h"
#include "proto/Maps.h"
#include "proto/Player.pb.h"
#include "ui/widgets/AwardGrid.h"
#include "ui/widgets/ClaimButton.h"

namespace ui {

using player::AwardState;

COMPONENT(ItemAccumulatedCheckInAward) {}

void ItemAccumulatedCheckInAward::SetData(int32_t days) {
    const auto& player = player::PlayerData::instance();
    const int32_t done = player.PlayerInfo->accumulatedcheckintimes();
    const bool isTaken = player.welfare->AccumulatedCheckInStatus.Get(days);
    framework::Fill(this)
        .Text("TitleText", config::Format(framework::GetString("UI_AddUpCheckInNum"), days))
        .Text("TimesText", config::Format("{0}/{1}", std::min(days, done), days))
        .Shown("Ready", !isTaken && done >= days);
    if (const auto gift = proto::EntryOf(player.GameConf->accumulatedcheckinaward(), days))
        Need<AwardGrid>("AwardPos")->SetData(gift->value().objlist());
    Need<ClaimButton>("ReceiveBtn")
        ->SetState(isTaken        ? AwardState::Taken
                   : done >= days ? AwardState::Ready
                                  : AwardState::Locked);
}

}  // namespace ui
