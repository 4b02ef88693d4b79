// The hall of rankings, whole boards, and their milestones.
#include "player/parts/Rankings.h"

#include "engine/animation/Actor.h"
#include "player/Post.h"
#include "player/parts/Formations.h"
#include "proto/Guild.pb.h"
#include "proto/Player.pb.h"
#include "proto/Ranking.pb.h"
#include "server/Power.h"
#include "server/answers/Rankings.h"
#include "tests/ui/support/GameTest.h"
#include "ui/rankings/ModleRanklistUI.h"
#include "ui/rankings/RanklistUI.h"

using namespace ui;

namespace {

struct RankingsTest : GameTest {
    RankingsTest() : GameTest("veteran") {}
    // The data comes first and the form second: the routine asks for the board, Settle waits for
    // it, and SetBoard draws what has arrived.
    void OpenBoard(int32_t type) {
        engine::Routines::Start(&engine.Root(), AskForBoard(type));
        Settle();
        Show<RanklistUI>()->SetBoard(type);
        Settle();
    }
    // The type is taken by value, so the routine holds its own copy while it waits for the answer.
    static engine::Routine AskForBoard(int32_t type) {
        co_await player::PlayerData::instance().rankings->AskForBoard(type);
    }
    void OpenHall() {
        engine::Routines::Start(&engine.Root(), AskForLeaders());
        Settle();
        Show<ModleRanklistUI>();
    }
    static engine::Routine AskForLeaders() {
        co_await player::PlayerData::instance().rankings->AskForLeaders();
    }
};

}  // namespace

TEST_F(RankingsTest, FromTheHallOverABoardToAClaimedMilestone) {
    // Altered before the hall is opened, because that is when the leaders are asked for. The tag
    // and the wide letters try both the text's markup and its width.
    Alter<Msg::GetTotalRankingA>(
        [](auto& answer) { answer.mutable_fightingrankplayerlist(0)->set_name("<b>WWWWWWWWWWW"); });
    OpenHall();
    Look("hall");
    const int before = player().PlayerInfo->vrmb();
    Click("BtnMore");
    Look("board");
    Click("Counter/Milestones");
    Look("milestones");
    // Must be up before the loop below, which clicks until a claim takes it down. If it were down
    // from the start, nothing would be claimed at all.
    EXPECT_TRUE(player().rankings->IsCopyRankingAward);
    while (player().rankings->IsCopyRankingAward) Click("BtnClaim");
    EXPECT_GT(player().PlayerInfo->vrmb(), before);
    ExpectTheSameAfterALogin();
}

TEST_F(RankingsTest, GuildsHaveABoardWithoutMilestones) {
    OpenBoard(Msg::ERankingType_Fighting);
    Look("power");
    Click("Rows/Content/ItemRanklist/Name");
    Settle();
    EXPECT_TRUE(Sees("OtherPlayerInfoUI"));
    Forms().CloseUIForms("OtherPlayerInfoUI");
    Settle();
    // Checked here as well, so that its absence on the guilds' board means something.
    EXPECT_TRUE(Sees("Milestones"));
    OpenBoard(Msg::ERankingType_Guild);
    Look("guilds");
    EXPECT_FALSE(Sees("Milestones"));
    EXPECT_TRUE(Sees("OwnGuild"));
    // A guild id of 0 means he has none. The board is opened again, and his own row gives way to a
    // notice.
    Know([](Msg::PlayerInfo& info) { info.set_guildid(0); });
    OpenBoard(Msg::ERankingType_Guild);
    EXPECT_TRUE(Sees("NoGuild"));
}

TEST_F(RankingsTest, ABoardThatComesAfterTheHallHasClosedStaysClosed) {
    OpenHall();
    // Holds the answer back, so that the click below asks for a board that can't open yet. Arrive
    // lets it through once the forms are closed, and it must not bring the board up by itself.
    Delay("GetCopyRankingA");
    Click("BtnMore");
    Forms().CloseAllPopUpClearReverseUIStack();
    Settle();
    Arrive("GetCopyRankingA");
    Settle();
    EXPECT_FALSE(IsOpen<RanklistUI>());
}

TEST_F(RankingsTest, AHallWithoutLeadersSaysSo) {
    // An emptied answer has no leaders in it, so the hall has to show its vacant places and not
    // look for a first player.
    Alter<Msg::GetTotalRankingA>([](auto& answer) { answer.Clear(); });
    OpenHall();
    Look("hall-empty");
    EXPECT_TRUE(Sees("Vacant"));
    EXPECT_FALSE(Sees("Leader"));
}

TEST_F(RankingsTest, ThePlayerStandsOnThePodiumOrNowhere) {
    Alter<Msg::GetFightingRankingA>([this](auto& answer) {
        // Index 1 is the second place. Id, name and the rank of 2 are set together, so that the
        // podium and his own row tell the same story.
        answer.mutable_rankplayerlist(1)->set_playerid(player().PlayerInfo->id());
        answer.mutable_rankplayerlist(1)->set_name(player().Name());
        answer.set_selfrank(2);
    });
    OpenBoard(Msg::ERankingType_Fighting);
    Look("podium-own");
    const auto row = Forms().Get<RanklistUI>()->Need<engine::Node>("OwnRow");
    EXPECT_EQ(row->Need<engine::Text>("Place/Pennant/Number")->GetText(), "2");
    // A cleared answer also leaves his own rank at 0, so words take the place of the number.
    Alter<Msg::GetFightingRankingA>([](auto& answer) { answer.Clear(); });
    OpenBoard(Msg::ERankingType_Fighting);
    Look("board-empty");
    EXPECT_TRUE(Sees("OwnRow/Place/Words"));
}

TEST_F(RankingsTest, WhoStandsOnThePodiumGoesOnWhileMessagesCome) {
    OpenBoard(Msg::ERankingType_Fighting);
    const auto winner = Forms().Get<RanklistUI>()->Need<engine::Actor>("Podium/Place1/Model");
    winner->Play("Cheer");
    // Makes the open forms refresh, as a message from the server would. The figure must not be set
    // up anew by this, or it would fall out of its cheer.
    player::TellForms();
    // One short frame lets the refresh take effect, while the cheer is still far from its end.
    engine.Frame(0.1);
    EXPECT_TRUE(winner->IsIn("Cheer"));
}

// Runs once for each player listed below, and hands his name to GameTest.
struct PowerTest : GameTest, testing::WithParamInterface<const char*> {
    PowerTest() : GameTest(GetParam()) {}
};

// Lists show the server's sum for him, and his own screens the client's.
TEST_P(PowerTest, IsTheSameForTheServerAndOnThePlayersScreens) {
    // The two sums are made by separate code, so they may differ by rounding, but by no more than
    // half a point.
    for (int32_t team : {0, 1, 7})
        EXPECT_NEAR(server::PowerOf(there(), team), player().formations->GetTeamFighting(team),
                    0.5);
}
INSTANTIATE_TEST_SUITE_P(Of, PowerTest,
                         testing::Values("newcomer", "team", "veteran", "collector"));
