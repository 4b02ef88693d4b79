#include "engine/core/Clock.h"
#include "proto/Notices.pb.h"
#include "server/answers/Arena.h"
#include "tests/server/support/ServerTest.h"

namespace {

struct DaysTest : ServerTest {
    ~DaysTest() override { Clock::SetWallClock(nullptr); }
};

}  // namespace

TEST_F(DaysTest, AttemptsAndErrandsComeBackInTheMorning) {
    Begin("veteran");
    const auto evening = LogIn("my phone").playerinfo();
    auto& player = There();
    player.data.mutable_eventcopyinfolist(0)->set_passtimes(2);
    player.info.set_fastbattletimes(3);
    server::arena(player).set_pvptimes(5);
    player.data.mutable_heromissionlist(0)->set_starttime(1);
    const auto errands = player.data.heromissionlist();

    Msg::NotifyPlayerDailyUpdate morning;
    MainClient::instance().RegisterOpFunc<Msg::NotifyPlayerDailyUpdate>(
        &engine.Root(), [&](const Msg::NotifyPlayerDailyUpdate& push) { morning = push; });
    Clock::SetWallClock([next = evening.lastdailyupdate() + 86400 + 60.0] { return next; });
    WaitUntil([&] { return morning.lastdailyupdate() > 0; });
    EXPECT_EQ(morning.lastdailyupdate(), evening.lastdailyupdate() + 86400);
    EXPECT_EQ(morning.loginaward().awardcanrecieve(), evening.loginaward().awardcanrecieve() + 1);
    ASSERT_EQ(morning.heromissionlist_size(), errands.size());
    EXPECT_EQ(morning.heromissionlist(0).missionid(), errands[0].missionid()) << "on its way";
    EXPECT_NE(morning.heromissionlist(1).missionid(), errands[1].missionid());
    EXPECT_EQ(player.data.eventcopyinfolist(0).passtimes(), 0);
    EXPECT_EQ(player.info.fastbattletimes(), 0);
    EXPECT_EQ(server::arena(player).pvptimes(), 0);
}
