/*
 * Shows the ranking of the current contest, the player's own place and the awards by place.
 * Opening the page resets _end, so OnUpdate notices a contest not yet asked for and starts
 * AskForRanking. The answer is kept in _ranking, with _places pointing into it by rank, and a
 * redraw then lets ShowRanking and ShowOwn read both. The two lists share the page, and the chosen
 * tab decides which is visible.
 */
#include "ui/activities/ActivityRankPage.h"

#include "config/AwardsOf.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/activity_rank_award.pb.h"
#include "engine/ui/RecyclingList.h"
#include "framework/BaseUIForm.h"
#include "framework/Fill.h"
#include "framework/GetString.h"
#include "framework/UIManager.h"
#include "framework/XConsts.h"
#include "player/Ask.h"
#include "player/PlayerData.h"
#include "player/parts/Activities.h"
#include "proto/Player.pb.h"
#include "proto/PlayerRecords.pb.h"
#include "ui/activities/ItemActivityRanking.h"
#include "ui/dialogs/FuncDescUI.h"
#include "ui/offers/Banner.h"
#include "ui/pvp/ShowPlayer.h"
#include "ui/widgets/AwardBand.h"
#include "ui/widgets/RankedRow.h"
#include "ui/widgets/TabBar.h"

namespace ui {

using namespace engine;
using framework::GetString;
using framework::Number;
using player::PlayerData;

COMPONENT(ActivityRankPage) {}

namespace {

// Serves both as the highest rank kept and as the number of rows in the ranking.
constexpr int32_t KPlaces = 10;

}  // namespace

void ActivityRankPage::OnCreate() {
    Need<RecyclingList>("RankGrid")->filled.Add(this, [this](const Ref<Node>& row, int index) {
        // Row 0 is place 1. A place nobody holds gives null, and its row is still filled.
        const auto who = _places.find(index + 1);
        row->Need<ItemActivityRanking>("")->SetData(index + 1,
                                                    who == _places.end() ? nullptr : who->second);
    });
    Need<RecyclingList>("RankAwardGrid")->filled.Add(this, [this](const Ref<Node>& row, int index) {
        const auto& band = *_awards[index];
        row->Need<AwardBand>("")->SetData(band.rank_min(), band.rank_max(), config::AwardsOf(band));
    });
    OnRowClick("RankGrid", "Row/Portrait", &ActivityRankPage::TapPlayer);
    OnClick("BtnInfo", &ActivityRankPage::Explain);
    // The tab is not stored here; ShowRanking asks for it at each drawing.
    Need<TabBar>("Tabs")->chosen.Add(this, [this](int) { Redraw(); });
    Draw(&ActivityRankPage::ShowRanking);
    Draw(&ActivityRankPage::ShowOwn);
}

void ActivityRankPage::OnOpened() {
    Need<TabBar>("Tabs")->Choose(0);
    for (auto list : {"RankGrid", "RankAwardGrid"}) Need<RecyclingList>(list)->Rewind();
    // Forgets the last contest, so that the ranking is asked for again at each opening.
    _end = -1;
}

// Once for each contest: the next one may begin while the page is open.
void ActivityRankPage::OnUpdate() {
    const int32_t end = PlayerData::instance().PlayerInfo->nextactivityupdatetime();
    // The new time is stored before the comparison, so a change from 500 to 900 asks once and the
    // following updates do nothing.
    if (std::exchange(_end, end) != end) Run(AskForRanking());
}

// Whoever has no place among the first ten isn't shown.
Routine ActivityRankPage::AskForRanking() {
    // Both are emptied before the wait, so a redraw in the meantime shows no ranking of an earlier
    // contest. If no answer comes, they stay empty.
    _ranking.Clear();
    _places.clear();
    const auto end = co_await player::Answer<Msg::GetActivityRankingA>(Msg::GetActivityRankingR());
    if (!end) co_return;
    _ranking = *end;
    // Another run may have filled the map during the wait, and its pointers went stale when
    // _ranking was replaced.
    _places.clear();
    // Ranks outside 1 to 10 and entries without a player id are passed over. If a rank comes
    // twice, the later entry wins.
    for (auto& who : _ranking.rankplayerlist())
        if (who.rank() >= 1 && who.rank() <= KPlaces && who.playerid()) _places[who.rank()] = &who;
    Redraw();
}

void ActivityRankPage::ShowRanking() {
    const auto contest = PlayerData::instance().activities->ActivityType;
    const auto table = config::CfgMgr::GetTable<Config::activity_rank_award>();
    _awards.clear();
    for (auto& band : table->records())
        if (band.activity_type() == contest) _awards.emplace_back(table, &band);
    const bool showsAwards = Need<TabBar>("Tabs")->Chosen() == 1;
    // The score in the banner is that of the contest's first band in the table, or 0 if it has
    // none.
    ShowBanner(*this, _offer,
               config::Format("{0}: {1} {2}", GetString("UI_OnTheList"),
                              _awards.empty() ? 0 : _awards.front()->req_score(),
                              GetString("UI_ArenaScore")));
    framework::Fill(this).Shown("RankGrid", !showsAwards).Shown("RankAwardGrid", showsAwards);
    // The count is fixed, so places without a player keep their rows.
    Need<RecyclingList>("RankGrid")->SetCount(KPlaces);
    Need<RecyclingList>("RankAwardGrid")->SetCount(_awards.size());
}

void ActivityRankPage::ShowOwn() {
    const auto& player = PlayerData::instance();
    // Stays 0 if the answer does not list the player. The search goes through the whole answer, so
    // it also finds a rank beyond ten.
    int32_t place = 0;
    for (auto& who : _ranking.rankplayerlist())
        if (who.playerid() == player.PlayerInfo->id()) place = who.rank();
    Need<RankedRow>("OwnRow")->SetOwn(place, Number(player.activities->ActivityScore));
}

void ActivityRankPage::TapPlayer(int index) {
    const auto who = _places.find(index + 1);
    // A tap on an empty place or on the player's own row does nothing.
    if (who == _places.end() || who->second->playerid() == PlayerData::instance().PlayerInfo->id())
        return;
    ShowPlayer(*Host().Above<framework::BaseUIForm>(), who->second->playerid(),
               framework::XConsts::KLadderFormationIndex);
}

void ActivityRankPage::Explain() {
    // Each contest has its own text: type 3 takes "UI_RankText3".
    const int32_t contest = PlayerData::instance().activities->ActivityType;
    framework::UIManager::instance().Show<FuncDescUI>()->SetData(
        "UI_RankTitle1", "UI_RankText" + std::to_string(contest));
}

}  // namespace ui
