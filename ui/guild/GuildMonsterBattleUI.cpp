/*
 * Shows the guild ranking together with a page of rewards, with a tab bar to change between the
 * two. Opening it picks tab 0, empties the ranking and then asks the server for the new one. The
 * reward rows come from a config table, so they can be shown before the answer arrives.
 */
#include "ui/guild/GuildMonsterBattleUI.h"

#include "config/AwardsOf.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/guild_monster_rank_award.pb.h"
#include "engine/ui/RecyclingList.h"
#include "framework/Fill.h"
#include "player/Ask.h"
#include "player/PlayerData.h"
#include "ui/widgets/AwardBand.h"
#include "ui/widgets/TabBar.h"

namespace ui {

using namespace engine;

COMPONENT(GuildMonsterBattleUI) {}

namespace {

auto Bands() {
    return config::CfgMgr::GetTable<Config::guild_monster_rank_award>();
}

}  // namespace

void GuildMonsterBattleUI::OnCreate() {
    GuildRanking::OnCreate();
    Need<RecyclingList>("AwardRows")->filled.Add(this, &GuildMonsterBattleUI::FillAward);
    Need<TabBar>("Counter")->chosen.Add(this, [this](int) { Redraw(); });
    Draw(&GuildMonsterBattleUI::ShowTab);
}

void GuildMonsterBattleUI::OnOpen() {
    GuildRanking::OnOpen();
    Need<TabBar>("Counter")->Choose(0);
    // Has to come before the request, because it empties whatever ranking is set.
    AwaitRanking();
    Run(GetCurMonsterBattlerRank());
}

Routine GuildMonsterBattleUI::GetCurMonsterBattlerRank() {
    const auto end =
        co_await player::Answer<Msg::GuildMonsterBattleRankA>(Msg::GuildMonsterBattleRankR());
    // Without an answer the ranking stays as AwaitRanking left it, empty and not marked as set.
    if (!end) co_return;
    // Keeps rank 0 and score 0 if the player isn't in the list, and rank 0 is how SetRanking is
    // told that he has no place.
    Msg::GuildMonsterRankBase own;
    for (auto& row : end->ranklist())
        if (row.playerid() == player::PlayerData::LoginPlayerID) own = row;
    SetRanking(end->ranklist(), own.rank(), own.score());
}

void GuildMonsterBattleUI::ShowTab() {
    const bool showsAwards = Need<TabBar>("Counter")->Chosen() == 1;
    framework::Fill(this)
        .Shown("AwardsPage", showsAwards)
        .Text("Title/Text", framework::GetString(showsAwards ? "UI_Reward" : "UI_Ranking"));
    // One row for each record of the table, so FillAward can use the row's index as the record's.
    Need<RecyclingList>("AwardRows")->SetCount(static_cast<size_t>(Bands()->records_size()));
}

void GuildMonsterBattleUI::FillAward(Ref<Node> row, int index) {
    const auto& band = Bands()->records(index);
    row->Need<AwardBand>("")->SetData(band.rank_min(), band.rank_max(), config::AwardsOf(band));
}

}  // namespace ui
