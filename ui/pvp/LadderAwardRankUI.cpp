/*
 * Shows the ladder's rewards in two lists, one of achievements and one of rank bands, with the
 * player's own place and today's awards beside them. ShowAwards builds the achievement list and
 * sets both row counts; the lists then call the fill methods with an index. A claim uses the same
 * index into _achievements, so rows and that vector must stay in step. Whether something is
 * reached or received is read from the player's ladder data at drawing time, not stored here.
 */
#include "ui/pvp/LadderAwardRankUI.h"

#include <algorithm>
#include <tuple>

#include "config/AwardsOf.h"
#include "config/tables/ladder_achievement.pb.h"
#include "config/tables/pvp_rank_award.pb.h"
#include "engine/ui/RecyclingList.h"
#include "framework/Fill.h"
#include "framework/GetString.h"
#include "framework/TipsMgr.h"
#include "framework/XConsts.h"
#include "player/Ask.h"
#include "player/Dots.h"
#include "player/PlayerData.h"
#include "player/parts/Formations.h"
#include "player/parts/Pvp.h"
#include "proto/Arena.pb.h"
#include "ui/widgets/AwardBand.h"
#include "ui/widgets/ClaimButton.h"
#include "ui/widgets/RankedRow.h"
#include "ui/widgets/TabBar.h"

namespace ui {

using namespace engine;
using framework::Dots;
using framework::Fill;
using framework::GetString;
using framework::Number;
using player::PlayerData;

COMPONENT(LadderAwardRankUI) {}

namespace {

using Achievement = Config::ladder_achievement_Record;
using Band = Config::pvp_rank_award_Record;

const player::Pvp& Standing() {
    return *PlayerData::instance().pvp;
}

bool IsReceived(const Achievement& achievement) {
    return Standing().GetLadderAchievementReceivedState(achievement.id());
}

bool IsReached(const Achievement& achievement) {
    // Smaller ranks are better: with a best rank of 40, the goals 100 and 40 are reached and 10 is
    // not. A best rank of 0 means no place yet and has to be ruled out first, or it would pass for
    // better than every goal.
    return Standing().LadderRankMax != 0 && achievement.req_rank() >= Standing().LadderRankMax;
}

// What can be claimed comes first, what has been claimed last.
auto OrderOf(const Achievement& achievement) {
    // False sorts before true, which gives the groups their order; the minus puts the greatest
    // rank, the easiest goal, first within a group. With a best rank of 40 and goals 100, 40 and
    // 10, of which 100 is claimed, the rows are 40, 10, 100.
    return std::tuple(IsReceived(achievement), !IsReached(achievement), -achievement.req_rank());
}

// The table's order; an open end takes everybody who is left, the unranked too.
std::vector<Msg::LootObject> AwardsOfToday() {
    const int32_t rank = Standing().LadderRank;
    const auto table = config::CfgMgr::GetTable<Config::pvp_rank_award>();
    // The first match wins, so a band with rank_max 0 ends the search for whoever gets that far
    // and has to stand after the bounded ones. With bands 1 to 10, 11 to 50 and 51 to 0, rank 30
    // takes the second, while 700 and the unranked 0 both take the third. If no band fits, the
    // list of awards is empty.
    for (auto& band : table->records())
        if (band.rank_max() == 0 || (band.rank_min() <= rank && rank <= band.rank_max()))
            return config::AwardsOf(band, "ladder_daily_award");
    return {};
}

}  // namespace

void LadderAwardRankUI::OnCreate() {
    BaseUIForm::OnCreate();
    Need<RecyclingList>("grid")->filled.Add(this, &LadderAwardRankUI::FillAchievement);
    Need<RecyclingList>("GridDaily")->filled.Add(this, &LadderAwardRankUI::FillBand);
    OnRowClick("grid", "btnRaward/BtnClaim", &LadderAwardRankUI::Claim);
    Need<TabBar>("Counter")->chosen.Add(this, [this](int) { Redraw(); });
    Draw(&LadderAwardRankUI::ShowAwards);
    Draw(&LadderAwardRankUI::ShowOwnBand);
    Dot("Achievements/RedDot", Dots::Arena);
}

void LadderAwardRankUI::OnOpen() {
    BaseUIForm::OnOpen();
    Need<TabBar>("Counter")->Choose(0);
    for (auto list : {"grid", "GridDaily"}) Need<RecyclingList>(list)->Rewind();
}

// Who has never had a place sees the table's order.
void LadderAwardRankUI::ShowAwards() {
    const auto table = config::CfgMgr::GetTable<Config::ladder_achievement>();
    _achievements.clear();
    for (auto& achievement : table->records()) _achievements.emplace_back(table, &achievement);
    if (Standing().LadderRankMax != 0)
        std::ranges::stable_sort(_achievements, {}, [](auto& row) { return OrderOf(*row); });
    Need<RecyclingList>("grid")->SetCount(_achievements.size());
    Need<RecyclingList>("GridDaily")
        ->SetCount(static_cast<size_t>(
            config::CfgMgr::GetTable<Config::pvp_rank_award>()->records_size()));
}

void LadderAwardRankUI::ShowOwnBand() {
    const auto power = PlayerData::instance().formations->GetTeamFighting(
        framework::XConsts::KLadderFormationIndex);
    Need<RankedRow>("OwnRow")->SetOwn(Standing().LadderRank, Number(power));
    Need<AwardGrid>("OwnAwards")->SetData(AwardsOfToday());
    Fill(this).Text("RanlUpdatTip", GetString("UI_LadderRanlUpdatTip", 0));
}

void LadderAwardRankUI::FillAchievement(Ref<Node> row, int index) {
    const auto& achievement = *_achievements[index];
    Fill(row).Text("InfoText", GetString("UI_LadderCondition", achievement.req_rank()));
    row->Need<AwardGrid>("Awards")->SetData(config::AwardsOf(achievement));
    using enum ClaimButton::State;
    // Being reached is tested first, so Ready is left for goals that are both reached and not yet
    // claimed.
    row->Need<ClaimButton>("btnRaward")
        ->SetState(!IsReached(achievement)   ? Locked
                   : IsReceived(achievement) ? Taken
                                             : Ready);
}

void LadderAwardRankUI::FillBand(Ref<Node> row, int index) {
    const auto table = config::CfgMgr::GetTable<Config::pvp_rank_award>();
    // The index goes straight into the table, because ShowAwards gives this list one row for each
    // band and sorts nothing.
    const auto& band = table->records(index);
    row->Need<AwardBand>("")->SetData(band.rank_min(), band.rank_max(),
                                      config::AwardsOf(band, "ladder_daily_award"));
}

Routine LadderAwardRankUI::Claim(int index) {
    Msg::GetLadderAchievementsR wish;
    // The id is taken before the wait. A redraw in the meantime may rebuild and sort _achievements
    // anew, and the index could then mean another row.
    wish.set_achievementid(_achievements[index]->id());
    const auto end = co_await player::Answer<Msg::GetLadderAchievementsA>(wish);
    if (end) framework::TipsMgr::ShowObjectTips(end->awardlist());
}

}  // namespace ui
