/*
 * Shows the ranking of the dragon hunt on one tab and the awards for each band of ranks on the
 * other. SetData keeps the server's answer, and ShowRanking draws from it the podium, the rows
 * below it and the player's own row, while the award bands come from a config table. The podium
 * takes the first places and the list the rest, so a row index is shifted by Podium::KPlaces to
 * find its hunter.
 */
#include "ui/copies/dragon/HuntingBossRankingUI.h"

#include <algorithm>

#include "config/AwardsOf.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/hunting_rank_award.pb.h"
#include "engine/ui/RecyclingList.h"
#include "framework/Fill.h"
#include "framework/GetString.h"
#include "player/PlayerData.h"
#include "player/parts/HuntingBoss.h"
#include "proto/Player.pb.h"
#include "ui/pvp/ShowPlayer.h"
#include "ui/widgets/AwardBand.h"
#include "ui/widgets/Countdown.h"
#include "ui/widgets/Podium.h"
#include "ui/widgets/RankedRow.h"
#include "ui/widgets/TabBar.h"

namespace ui {

using namespace engine;
using framework::Fill;
using framework::GetString;
using framework::Number;
using player::PlayerData;

COMPONENT(HuntingBossRankingUI) {}

void HuntingBossRankingUI::OnCreate() {
    BaseUIForm::OnCreate();
    Need<RecyclingList>("Rows")->filled.Add(this, &HuntingBossRankingUI::FillHunter);
    Need<RecyclingList>("AwardRows")->filled.Add(this, &HuntingBossRankingUI::FillAward);
    // Both kinds of tap end in TapHunter, which wants an index into the whole ranking: row 0 is
    // the first hunter after the podium, while podium places count from 1, so place 1 becomes
    // index 0.
    OnRowClick("Rows", "Portrait", [this](int index) { TapHunter(index + Podium::KPlaces); });
    Need<Podium>("Podium")->chosen = {this, [this](int32_t place) { TapHunter(place - 1); }};
    Need<TabBar>("Counter")->chosen.Add(this, [this](int) {
        // Both lists go back to the top on a change of tab; the redraw then reads the chosen tab
        // to pick the page and title.
        for (auto list : {"Rows", "AwardRows"}) Need<RecyclingList>(list)->Rewind();
        Redraw();
    });
    Draw(&HuntingBossRankingUI::ShowRanking);
}

void HuntingBossRankingUI::OnOpen() {
    BaseUIForm::OnOpen();
    Need<TabBar>("Counter")->Choose(0);
}

void HuntingBossRankingUI::SetData(const Msg::GetHuntingBossRankingA& ranking) {
    // Kept as a copy, because rows are filled and taps answered long after the caller's message
    // may be gone.
    _ranking = ranking;
    Redraw();
}

void HuntingBossRankingUI::ShowRanking() {
    const auto& steps = _ranking.rankprolist();
    // The red dot shows as long as at least one step in the answer has an award not yet received;
    // with no steps it stays hidden.
    Fill(this).Shown("Hunters/RedDot",
                     std::ranges::any_of(steps, [](auto& step) { return !step.isreceiveaward(); }));
    if (auto hunt = PlayerData::instance().huntingBoss->HuntingInfo)
        Need<Countdown>("Time")->SetEnd(hunt->nextweeklyupdatetime());
    const bool showsAwards = Need<TabBar>("Counter")->Chosen() == 1;
    Fill(this)
        .Shown("AwardsPage", showsAwards)
        .Text("Title/Text",
              GetString(showsAwards ? "UI_HuntingBossRankTab2" : "UI_HuntingBossRankTab1"));
    ShowPodium();
    // With fewer hunters than podium places the difference is negative, and as a size_t it would
    // become a huge row count; max makes it 0.
    Need<RecyclingList>("Rows")->SetCount(
        static_cast<size_t>(std::max(0, _ranking.rankplayerlist_size() - Podium::KPlaces)));
    Need<RecyclingList>("AwardRows")
        ->SetCount(static_cast<size_t>(
            config::CfgMgr::GetTable<Config::hunting_rank_award>()->records_size()));
    ShowOwn();
}

void HuntingBossRankingUI::ShowPodium() {
    std::vector<Podium::Best> best;
    // Stops at the shorter of the two, so a ranking with a single hunter fills only the first
    // place.
    for (int i = 0; i < std::min(Podium::KPlaces, _ranking.rankplayerlist_size()); ++i) {
        const auto& hunter = _ranking.rankplayerlist(i);
        best.emplace_back(i + 1, hunter, Number(hunter.hurt()));
    }
    Need<Podium>("Podium")->SetBest(best);
}

void HuntingBossRankingUI::FillHunter(Ref<Node> row, int index) {
    const auto& hunter = _ranking.rankplayerlist(index + Podium::KPlaces);
    row->Need<RankedRow>("")->SetData(hunter.rank(), hunter, Number(hunter.hurt()));
}

void HuntingBossRankingUI::ShowOwn() {
    // The rank comes from the server's answer, but the best damage from the player's own hunting
    // data; without that data it shows 0.
    const auto hunt = PlayerData::instance().huntingBoss->HuntingInfo;
    Need<RankedRow>("OwnRow")->SetOwn(_ranking.selfrank(), Number(hunt ? hunt->hurtmax() : 0));
}

void HuntingBossRankingUI::FillAward(Ref<Node> row, int index) {
    const auto table = config::CfgMgr::GetTable<Config::hunting_rank_award>();
    // Rows follow the order of the table, and each stands for the ranks from rank_min to rank_max.
    const auto& award = table->records(index);
    row->Need<AwardBand>("")->SetData(award.rank_min(), award.rank_max(), config::AwardsOf(award));
}

void HuntingBossRankingUI::TapHunter(int index) {
    // An index behind the last hunter, as from a podium place that nobody holds, is ignored. A tap
    // on the player himself opens nothing either.
    if (index >= _ranking.rankplayerlist_size()) return;
    const int64_t id = _ranking.rankplayerlist(index).playerid();
    if (id != PlayerData::instance().PlayerInfo->id()) ShowPlayer(*this, id);
}

}  // namespace ui
