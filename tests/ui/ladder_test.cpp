/*
 * Plays through the ladder as the veteran meets it: challenges, awards, the ranking, refusals and
 * the looks of the forms. The tests set the server's ladder, then Open asks for it and shows the
 * form, so whatever is to be there from the beginning must be set before Open. What the server
 * answers to later taps ends up in the player's Pvp part, which the tests read and in places alter
 * themselves.
 */
#include "server/answers/Ladder.h"

#include <gmock/gmock.h>

#include "config/LadderGuard.h"
#include "engine/ui/RecyclingList.h"
#include "engine/ui/Text.h"
#include "player/Ask.h"
#include "player/parts/Pvp.h"
#include "proto/Arena.pb.h"
#include "proto/Player.pb.h"
#include "tests/ui/support/GameTest.h"
#include "ui/formation/ChangeFormationUI_New.h"
#include "ui/pvp/LadderAwardRankUI.h"
#include "ui/pvp/LadderRankUI.h"
#include "ui/pvp/LadderShopUI.h"
#include "ui/pvp/LadderUI.h"
#include "ui/pvp/OtherPlayerInfoUI.h"

using namespace engine;
using namespace ui;
using testing::Contains;

namespace {

struct LadderTest : GameTest {
    LadderTest() : GameTest("veteran") {}
    void Open() {
        player::Ask<Msg::GetLadderInfoA>(Msg::GetLadderInfoR());
        Settle();
        Show<LadderUI>();
        Settle();
    }
    const player::Pvp& Standing() { return *player().pvp; }
    // The first opponent who is a guard, or who is a player.
    int RowOf(bool isGuard) {
        // Sorted by rank, because the index has to be that of the row in the form's grid. The id
        // goes along to tell guards from players.
        std::vector<std::pair<int32_t, int64_t>> rows;
        for (auto& opponent : Standing().LadderCurOppoList)
            rows.emplace_back(opponent->rank(), opponent->playerid());
        std::ranges::sort(rows);
        for (size_t i = 0; i < rows.size(); ++i)
            if (config::LadderGuard::Is(rows[i].second) == isGuard) return static_cast<int>(i);
        return -1;
    }
    // Needs a row that exists: RowOf gives -1 when there is no such opponent, and the cast would
    // turn that into a huge index.
    void Challenge(int row) {
        auto list = Forms().Get<LadderUI>()->Need<RecyclingList>("Grid");
        list->RowOf(static_cast<size_t>(row))->Need<Button>("BtnStartBattle")->clicked.Post();
        Settle();
    }
};

}  // namespace

TEST_F(LadderTest, AGuardHasNoPageAPlayerHas) {
    Open();
    Challenge(RowOf(true));
    EXPECT_FALSE(IsOpen<OtherPlayerInfoUI>());
    EXPECT_TRUE(IsOpen<ChangeFormationUI_New>());
    // Names of buttons recur in several forms, so the path begins with the form.
    Click("ChangeFormationUI_New/BtnClose");
    Challenge(RowOf(false));
    Click("OtherPlayerInfoUI/Counter/BtnBattle");
    Click("ChangeFormationUI_New/Counter/BtnBattle");
    EXPECT_THAT(heard, Contains("StartLadderBattleR"));
    EXPECT_EQ(there().fight.type, Msg::EBattleType_Ladder);
}

TEST_F(LadderTest, AHeightThatWasReachedPaysOnce) {
    // A lower number is a better place, so 450 and 600 both lie beyond 5000 and 2000. One claim
    // pays 65, and the row for 5000 gives way to the one for 2000, which is still to be claimed.
    server::ladder(there()).set_ladderrankmax(450);
    server::ladder(there()).set_ladderrank(600);
    Open();
    Click("Award");
    auto list = Forms().Get<LadderAwardRankUI>()->Need<RecyclingList>("grid");
    auto first = [&] { return list->RowOf(0)->Need<Text>("InfoText")->GetText(); };
    EXPECT_EQ(first(), "Reach place 5000");
    const int32_t diamonds = player().PlayerInfo->vrmb();
    Click("grid/Content/ItemAwardRank/btnRaward/BtnClaim");
    EXPECT_EQ(player().PlayerInfo->vrmb(), diamonds + 65);
    EXPECT_EQ(first(), "Reach place 2000");
    ExpectTheSameAfterALogin();
}

// The next tap asks anew.
TEST_F(LadderTest, WhatIsRefusedChangesNothing) {
    server::ladder(there()).set_ladderrankmax(450);
    Open();
    // Refuses one answer: the second tap below gets through without anything being taken back
    // here.
    server->troubles.Add("refuse GetLadderRank50A ERR_LogicErr");
    Click("BtnRank");
    EXPECT_FALSE(IsOpen<LadderRankUI>());
    Click("DialogPromptUI/ObjectBg/BtnConfirm");
    Click("BtnRank");
    EXPECT_TRUE(IsOpen<LadderRankUI>());
    Click("LadderRankUI/ObjectBg/BtnClose");
    Click("Award");
    server->troubles.Add("refuse GetLadderAchievementsA ERR_LogicErr");
    Click("grid/Content/ItemAwardRank/btnRaward/BtnClaim");
    EXPECT_TRUE(Standing().LadderAchievementReceived.IsEmpty());
    Click("DialogPromptUI/ObjectBg/BtnConfirm");
    // The refused request is in the list already and would satisfy the check by itself.
    heard.clear();
    Click("grid/Content/ItemAwardRank/btnRaward/BtnClaim");
    EXPECT_THAT(heard, Contains("GetLadderAchievementsR"));
}

TEST_F(LadderTest, LooksRight) {
    Alter<Msg::GetLadderInfoA>([](auto& answer) {
        for (auto& one : *answer.mutable_inforank3()) one.set_name("<b>WWWWWWWWWWW");
    });
    Open();
    Look("ladder");
    Click("BtnRank");
    Look("ladder-ranking");
    Click("LadderRankUI/ObjectBg/BtnClose");
    Click("Award");
    Look("ladder-awards");
    Click("Daily");
    Look("ladder-daily");
    Click("LadderAwardRankUI/ObjectBg/BtnClose");
    Click("Shop");
    EXPECT_TRUE(IsOpen<LadderShopUI>());
    Look("ladder-shop");
    Click("LadderShopUI/ObjectBg/BtnClose");
    // From here the player's side is altered directly and nothing is asked, so the form has to be
    // redrawn by hand to show it.
    player().pvp->LadderTimes = 0;
    player().pvp->PVPTicket = 0;
    player().pvp->LadderRankTop3.Clear();
    player().pvp->LadderRank = 2;
    Forms().Get<LadderUI>()->Redraw();
    Look("ladder-without-tickets");
    player().pvp->LadderCurOppoList.clear();
    player().pvp->LadderRank = 1;
    Forms().Get<LadderUI>()->Redraw();
    Look("ladder-first");
    EXPECT_TRUE(Sees("Leads"));
}
