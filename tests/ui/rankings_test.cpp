// The hall of rankings, whole boards, and their milestones.
#include "player/parts/Rankings.h"

#include "proto/Guild.pb.h"
#include "proto/Player.pb.h"
#include "proto/Ranking.pb.h"
#include "server/answers/Rankings.h"
#include "tests/ui/support/GameTest.h"
#include "ui/rankings/ModleRanklistUI.h"
#include "ui/rankings/RanklistUI.h"

using namespace ui;

namespace {

struct RankingsTest : GameTest {
    RankingsTest() : GameTest("veteran") {}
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
    OpenHall();
    Look("hall");
    const int before = player().PlayerInfo->vrmb();
    Click("BtnMore");
    Look("board");
    Click("Counter/Milestones");
    Look("milestones");
    EXPECT_TRUE(player().rankings->IsCopyRankingAward);
    while (player().rankings->IsCopyRankingAward) Click("BtnClaim");
    EXPECT_GT(player().PlayerInfo->vrmb(), before);
    ExpectTheSameAfterALogin();
}
