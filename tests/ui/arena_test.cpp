/*
 * Plays the arena through its forms, from the gateway to the result of a fight. A fight takes
 * three clicks: on an opponent in the list, on his page and in the editor of the formation. The
 * standing exists twice, as player().pvp in the game and as server::arena(there()) on the server,
 * so a test whose rule concerns both sets both. Other tests let the server refuse or lose an
 * answer through server->troubles, and then check that the player's side hasn't moved.
 */
#include "server/answers/Arena.h"

#include <gmock/gmock.h>

#include "engine/core/Clock.h"
#include "engine/ui/Text.h"
#include "framework/DialogPromptUI.h"
#include "player/parts/Pvp.h"
#include "player/parts/ServerTime.h"
#include "proto/Arena.pb.h"
#include "proto/Player.pb.h"
#include "proto/Ranking.pb.h"
#include "tests/ui/support/GameTest.h"
#include "ui/battle/BattleSettlementNewUI.h"
#include "ui/pvp/ArenaRankAwardUI.h"
#include "ui/pvp/ArenaRankUI.h"
#include "ui/pvp/ArenaRecordsUI.h"
#include "ui/pvp/ArenaUI.h"
#include "ui/pvp/BuyPVPTicketUI.h"
#include "ui/pvp/OtherPlayerInfoUI.h"
#include "ui/pvp/PVPGatewayUI.h"

using namespace engine;
using namespace ui;
using testing::Contains;

namespace {

struct ArenaTest : GameTest {
    ArenaTest() : GameTest("veteran") {}
    void Open() {
        Show<ArenaUI>();
        Settle();
    }
    const player::Pvp& Standing() { return *player().pvp; }
    // The list mustn't be empty. The tests take its first entry for the player in the first row,
    // whom FightTheFirst challenges.
    int64_t FirstOpponent() { return Standing().PvpOpponentPlayerList.begin()->first; }
    // The first of the list, by his page and the editor.
    void FightTheFirst() {
        Click("GridPlayers/Content/ItemPVPPlayer/BtnStartBattle");
        Click("OtherPlayerInfoUI/Counter/BtnBattle");
        Click("ChangeFormationUI_New/Counter/BtnBattle");
    }
    // Makes up a record that varies with its id, while ago counts back from the server's present
    // time. Id 3 is a challenger with result 1 and scores of 12 and -12, id 4 is challenged with
    // result 2 and gets -8 and 8, id 5 is a challenger with result 3 and no change.
    Msg::PVPBattleRecordDetail Fought(int64_t id, int64_t opponent, int ago) {
        Msg::PVPBattleRecordDetail record;
        record.mutable_br()->set_battleid(id);
        record.mutable_br()->set_opponentplayerid(opponent);
        record.mutable_br()->set_ischallenger(id % 2);
        record.mutable_br()->set_battleresult(static_cast<Msg::TPVPBattleResult>(1 + id % 3));
        record.mutable_br()->set_timestamp(player().serverTime->GetCurrentTimestamp() - ago);
        record.mutable_br()->set_scorechangeself(id % 3 == 0 ? 12 : id % 3 == 1 ? -8 : 0);
        record.mutable_br()->set_scorechangeoppo(id % 3 == 0 ? -12 : id % 3 == 1 ? 8 : 0);
        record.set_opponame("Bartholomew IV");
        record.set_oppoportrait(5050011);
        record.set_oppolevel(127);
        return record;
    }
};

}  // namespace

TEST_F(ArenaTest, ASeasonThatEndsAtAnyHourIsFollowedByTheNext) {
    const auto end = static_cast<int32_t>(Clock::UtcSeconds()) + 5;
    server::arena(there()).set_seasonendtimestamp(end);
    player().pvp->PvpSeasonEndTimestamp = end;
    Open();
    // Opening the form has used up a part of the five seconds, and the rest is shown rounded down.
    EXPECT_EQ(Forms().Get<ArenaUI>()->Need<Text>("TextTime")->GetText(), "00:00:04");
    // Passes the end with the form open, so that the game has to learn of the next season by
    // itself.
    engine.RunFor(10);
    EXPECT_GT(Standing().PvpSeasonEndTimestamp, end);
    EXPECT_EQ(Standing().PvpSeasonEndTimestamp, server::arena(there()).seasonendtimestamp());
}

TEST_F(ArenaTest, AClosedWaySaysWhatOpensIt) {
    Show<PVPGatewayUI>();
    EXPECT_FALSE(Sees("BtnScorePVP/Shield"));
    EXPECT_TRUE(Sees("Closed/Shield"));
    Click("BtnScorePVP");
    EXPECT_TRUE(IsOpen<ArenaUI>());
    Click("ArenaUI/ObjectBg/BtnClose");
    // The gateway judges by the player's own data, so setting his stage back here is enough. It's
    // shown again below to judge anew.
    player::Change(player().PlayerInfo).mutable_copy()->set_copyid(101);
    Show<PVPGatewayUI>();
    EXPECT_TRUE(Sees("BtnScorePVP/Shield"));
    Click("BtnScorePVP");
    EXPECT_FALSE(IsOpen<ArenaUI>());
    EXPECT_THAT(Tip(), testing::HasSubstr("opens after stage"));
}

TEST_F(ArenaTest, AHeadLeadsToHisPage) {
    Open();
    Click("GridPlayers/Content/ItemPVPPlayer/PortraitPos");
    EXPECT_TRUE(IsOpen<OtherPlayerInfoUI>());
    Forms().CloseUIForms("OtherPlayerInfoUI");
    Settle();
    Click("BtnRanking");
    Settle();
    Click("Rows/Content/ItemPVPRankPlayer/Portrait");
    EXPECT_TRUE(IsOpen<OtherPlayerInfoUI>());
}

TEST_F(ArenaTest, AFightLeadsOverPageAndEditorToTheServer) {
    Open();
    FightTheFirst();
    EXPECT_THAT(heard, Contains("StartPVPBattleR"));
    EXPECT_EQ(there().fight.type, Msg::EBattleType_PVP);
    // For a fight of this type, what holds the id of the opponent.
    EXPECT_EQ(there().fight.what, FirstOpponent());
    EXPECT_FALSE(IsOpen<ArenaUI>());
}

TEST_F(ArenaTest, AFightThatIsSkippedIsOverAtOnce) {
    Open();
    // With this toggle on, the last click sends PVPBattleDirectlyR instead of StartPVPBattleR, and
    // the result opens without a battle.
    Click("TglJumpBattle");
    const int32_t times = Standing().PVPTimes;
    FightTheFirst();
    EXPECT_THAT(heard, Contains("PVPBattleDirectlyR"));
    EXPECT_TRUE(IsOpen<BattleSettlementNewUI>());
    EXPECT_EQ(Standing().PVPTimes, times + 1);
    ExpectTheSameAfterALogin();
}

TEST_F(ArenaTest, WithoutFreeFightsAndTicketsNobodyIsAsked) {
    // Both sides must agree that free fights and tickets are used up: the game decides by its own
    // copy below.
    server::arena(there()).set_pvptimes(99);
    server::arena(there()).set_pvpticket(0);
    player().pvp->PVPTimes = 99;
    player().pvp->PVPTicket = 0;
    Open();
    // Forgets what opening the arena asked for, so that an empty list proves that the click sent
    // nothing.
    heard.clear();
    Click("GridPlayers/Content/ItemPVPPlayer/BtnStartBattle");
    EXPECT_TRUE(heard.empty());
    EXPECT_EQ(Tip(), "Not enough arena tickets.");
}

TEST_F(ArenaTest, TicketsAreBoughtWithDiamonds) {
    Open();
    const int32_t tickets = Standing().PVPTicket;
    Click("Tickets/BtnMore");
    // One press on the plus makes it two tickets, which a single BtnBuy then pays for.
    Click("CurNum/BtnMore");
    Click("BtnBuy");
    EXPECT_EQ(Standing().PVPTicket, tickets + 2);
    EXPECT_FALSE(IsOpen<BuyPVPTicketUI>());
    ExpectTheSameAfterALogin();
}

TEST_F(ArenaTest, NewOpponentsCostNothingAndAreAllNew) {
    Open();
    const int32_t diamonds = player().PlayerInfo->vrmb();
    for (int i = 0; i < 6; ++i) {
        // Kept by value, because the click puts other opponents into the list that Standing()
        // gives.
        const auto before = Standing().PvpOpponentPlayerList;
        Click("BtnRefreshOpponent");
        for (auto& [id, opponent] : Standing().PvpOpponentPlayerList) EXPECT_FALSE(before.Has(id));
    }
    EXPECT_EQ(player().PlayerInfo->vrmb(), diamonds);
    ExpectTheSameAfterALogin();
}

// The next tap asks anew, and is granted.
TEST_F(ArenaTest, WhatIsRefusedChangesNothing) {
    // Each button with the request that it must send and the answer that gets refused. The page's
    // own button has neither, as it leads to the editor without asking. The rows follow the way to
    // a fight, each needing the form that the one before it opened, so their order matters.
    const struct {
        const char *button, *request, *answer;
    } wishes[] = {
        {"BtnRefreshOpponent", "RefreshPVPBattleOppoR", "RefreshPVPBattleOppoA"},
        {"GridPlayers/Content/ItemPVPPlayer/BtnStartBattle", "GetOtherPlayerInfoR",
         "GetOtherPlayerInfoA"},
        {"OtherPlayerInfoUI/Counter/BtnBattle", "", ""},
        {"ChangeFormationUI_New/Counter/BtnBattle", "StartPVPBattleR", "StartPVPBattleA"}};
    Open();
    for (auto& [button, request, answer] : wishes) {
        SCOPED_TRACE(button);
        if (*answer) {
            const int64_t first = FirstOpponent();
            server->troubles.Add("refuse " + std::string(answer) + " ERR_LogicErr");
            Click(button);
            // The trouble is used up, which proves that the click reached the server and was
            // refused there.
            EXPECT_TRUE(server->troubles.IsEmpty());
            EXPECT_EQ(FirstOpponent(), first);
            // A refusal may leave a dialog on top, which has to go before the same button is tried
            // again.
            if (IsOpen<framework::DialogPromptUI>()) Click("DialogPromptUI/ObjectBg/BtnConfirm");
        }
        heard.clear();
        Click(button);
        if (*request) EXPECT_THAT(heard, Contains(request));
    }
    // The last wish was granted in the end, so the fight has begun and the arena is closed.
    EXPECT_FALSE(IsOpen<ArenaUI>());
}

TEST_F(ArenaTest, AFightWhoseAnswerIsLostShowsNoResult) {
    Open();
    Click("TglJumpBattle");
    const int32_t score = Standing().PVPScore;
    // The request goes out but its answer is lost, so the game has no outcome to show and mustn't
    // make one up: no result opens and the score stays.
    server->troubles.Add("cut PVPBattleDirectlyA");
    FightTheFirst();
    EXPECT_TRUE(server->troubles.IsEmpty());
    EXPECT_FALSE(IsOpen<BattleSettlementNewUI>());
    EXPECT_EQ(Standing().PVPScore, score);
    EXPECT_EQ(Standing().PVPTimes, 0);
}

// New opponents arrive while he looks at one.
TEST_F(ArenaTest, ThePlayerFightsWhomHeHasSeen) {
    Open();
    const int64_t seen = FirstOpponent();
    Click("GridPlayers/Content/ItemPVPPlayer/BtnStartBattle");
    // Empties the list while his page is open. The fight must therefore take the id that the page
    // has kept, and seen has to be read before this.
    player().pvp->SetOpponents({});
    Click("OtherPlayerInfoUI/Counter/BtnBattle");
    Click("ChangeFormationUI_New/Counter/BtnBattle");
    EXPECT_EQ(there().fight.what, seen);
}

TEST_F(ArenaTest, LooksRight) {
    Show<PVPGatewayUI>();
    Look("gateway");
    Open();
    Look("arena");
    Click("BtnRanking");
    Look("arena-ranking");
    Msg::GetPVPRankingA few;
    // Fills the open form directly, without the server, to show it with no rows and then with two.
    Forms().Get<ArenaRankUI>()->SetData(few);
    Look("arena-ranking-empty");
    for (int i = 1; i <= 2; ++i) few.add_rankplayerlist()->set_name("Bartholomew IV");
    few.set_selfrank(2);
    Forms().Get<ArenaRankUI>()->SetData(few);
    Look("arena-ranking-two");
    Click("ArenaRankUI/ObjectBg/BtnClose");
    Click("BtnRankAward");
    Look("arena-awards");
    Click("Season");
    Look("arena-awards-season");
    Click("ArenaRankAwardUI/ObjectBg/BtnClose");
    Click("BtnBattleRecord");
    Look("arena-records-none");
    Click("BtnOpponents");
    EXPECT_FALSE(IsOpen<ArenaRecordsUI>());
    Click("BtnBattleRecord");
    // The ages grow eightfold, from 8 for the first record to 262,144 for the sixth, so the list
    // shows very different times. The third has the opponent 500, the others have 300001 and up.
    for (int i = 1; i <= 6; ++i)
        player().pvp->AddBattleRecord(Fought(i, i == 3 ? 500 : 300000 + i, 1 << (3 * i)));
    Forms().Get<ArenaRecordsUI>()->SetData(ArenaRecordsUI::ScoreArena);
    Look("arena-records");
    Click("ArenaRecordsUI/ObjectBg/BtnClose");
    player().pvp->PVPTimes = 99;
    Click("Tickets/BtnMore");
    Look("arena-tickets");
    Click("BuyPVPTicketUI/ObjectBg/BtnClose");
    // The times were set by hand without telling the form, so it has to be drawn anew.
    Forms().Get<ArenaUI>()->Redraw();
    Look("arena-with-tickets");
}
