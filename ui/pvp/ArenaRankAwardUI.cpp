/*
 * Lists the awards for each band of arena ranks, above them the player's highest rank and own row.
 * A tab picks between daily and season awards; the bands stay the same, and only the award column
 * that FillBand reads changes with it.
 */
#include "ui/pvp/ArenaRankAwardUI.h"

#include "config/AwardsOf.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/pvp_rank_award.pb.h"
#include "engine/ui/RecyclingList.h"
#include "framework/Fill.h"
#include "framework/GetString.h"
#include "framework/XConsts.h"
#include "player/PlayerData.h"
#include "player/parts/Formations.h"
#include "player/parts/Pvp.h"
#include "proto/Records.pb.h"
#include "ui/widgets/AwardBand.h"
#include "ui/widgets/RankedRow.h"
#include "ui/widgets/TabBar.h"

namespace ui {

using namespace engine;
using framework::Fill;
using framework::GetString;
using framework::Number;
using player::PlayerData;

COMPONENT(ArenaRankAwardUI) {}

void ArenaRankAwardUI::OnCreate() {
    BaseUIForm::OnCreate();
    Need<RecyclingList>("GridRanks")->filled.Add(this, &ArenaRankAwardUI::FillBand);
    // Both tabs share one list, so a switch goes back to its top and asks for a redraw to fill the
    // rows from the other column.
    Need<TabBar>("Counter")->chosen.Add(this, [this](int) {
        Need<RecyclingList>("GridRanks")->Rewind();
        Redraw();
    });
    Draw(&ArenaRankAwardUI::ShowAwards);
}

// Each opening starts on the daily tab at the top, whatever was seen last.
void ArenaRankAwardUI::OnOpen() {
    BaseUIForm::OnOpen();
    Need<TabBar>("Counter")->Choose(0);
    Need<RecyclingList>("GridRanks")->Rewind();
}

void ArenaRankAwardUI::ShowAwards() {
    const auto& player = PlayerData::instance();
    const auto power = player.formations->GetTeamFighting(framework::XConsts::KPVPFormationIndex);
    Fill(this).Text("TextDesc", GetString("UI_ArenaHighestRank", player.pvp->PVPHighestRank));
    Need<RankedRow>("OwnRow")->SetOwn(player.pvp->PVPRank, Number(power));
    // One row for each record of the table, so a row's index is also its record's.
    Need<RecyclingList>("GridRanks")
        ->SetCount(static_cast<size_t>(
            config::CfgMgr::GetTable<Config::pvp_rank_award>()->records_size()));
}

void ArenaRankAwardUI::FillBand(Ref<Node> row, int index) {
    const auto table = config::CfgMgr::GetTable<Config::pvp_rank_award>();
    const auto& band = table->records(index);
    // Asked of the tab bar at each filling rather than kept, so it can't differ from the tab
    // shown.
    const bool isDaily = Need<TabBar>("Counter")->Chosen() == 0;
    row->Need<AwardBand>("")->SetData(
        band.rank_min(), band.rank_max(),
        config::AwardsOf(band, isDaily ? "daily_award" : "season_award"));
}

}  // namespace ui
