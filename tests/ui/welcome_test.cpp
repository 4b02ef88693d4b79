/*
 * Walks a new player through the rookie gifts, moving the clock on past each waiting time. The
 * first gift is checked closely, along with a claim that comes too early; the rest are taken in a
 * loop until the page closes by itself.
 */
#include "config/tables/CfgMgr.h"
#include "config/tables/rookie_award.pb.h"
#include "engine/core/Clock.h"
#include "proto/Player.pb.h"
#include "tests/ui/support/GameTest.h"
#include "ui/awards/RookieAwardUI.h"

using namespace engine;
using ui::RookieAwardUI;

struct WelcomeTest : GameTest {
    WelcomeTest() : GameTest("team") {}
    const Msg::RookieAwardInfo& Gifts() { return player().PlayerInfo->rookieaward(); }
    // The clock jumps ahead and then stands still until the next Pass(). The half second lets the
    // page notice the new time.
    void Pass(double seconds) {
        Clock::SetWallClock([now = Clock::UtcNow() + seconds] { return now; });
        engine.RunFor(0.5);
    }
};

TEST_F(WelcomeTest, GiftsComeOneByOneUntilTheLast) {
    Pass(61);
    Show<RookieAwardUI>();
    const int64_t money = player().PlayerInfo->money();
    Click("BtnReceive");
    engine.RunFor(0.5);
    EXPECT_EQ(player().PlayerInfo->money(), money + 500);
    EXPECT_EQ(Gifts().awardindex(), 2);
    EXPECT_TRUE(Sees("TimeText"));
    Look("waits");

    Click("BtnReceive");
    engine.RunFor(0.5);
    EXPECT_EQ(Gifts().awardindex(), 2) << "too early";

    auto& gifts = config::CfgMgr::GetTable<Config::rookie_award>()->records();
    // The first gift was taken above, so the loop starts with the second record and waits one
    // second longer than each one asks.
    for (int i = 1; i < gifts.size(); ++i) {
        EXPECT_TRUE(IsOpen<RookieAwardUI>());
        Pass(gifts[i].duration() + 1);
        EXPECT_FALSE(Sees("TimeText"));
        if (i == 3) Look("ready");
        Click("BtnReceive");
        engine.RunFor(0.5);
    }
    engine.RunFor(1);
    EXPECT_FALSE(IsOpen<RookieAwardUI>());
    ExpectTheSameAfterALogin();
}
