#include <map>

#include "engine/core/Clock.h"
#include "proto/Notices.pb.h"
#include "server/answers/Arena.h"
#include "server/answers/Dragon.h"
#include "server/answers/Mail.h"
#include "tests/server/support/ServerTest.h"

namespace {

struct DaysTest : ServerTest {};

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

TEST_F(DaysTest, RankingsThatAreOverPayByLetterForThePlace) {
    Begin("veteran");
    LogIn("my phone");
    auto& player = There();
    server::dragon(player).set_hurtmax(int64_t{1} << 40);
    server::arena(player).set_rank(2);
    const auto letters = server::mails(player).maillist_size();
    Clock::SetWallClock([next = Clock::UtcSeconds() + 8 * 86400.0] { return next; });
    WaitUntil([&] { return server::mails(player).maillist_size() >= letters + 3; });
    std::map<std::string, std::string> gifts;
    for (auto& mail : server::mails(player).maillist())
        for (auto& gift : mail.attachlist())
            if (gift.param1())
                gifts[mail.title()] =
                    Msg::TObjectType_Name(gift.objtype()) + " " + std::to_string(gift.param1());
    EXPECT_EQ(gifts["DYNC_Season"], "EObject_PortraitFrame 4");
    EXPECT_EQ(gifts["DYNC_Hunt"], "EObject_Title 5") << "the best hunter";
    EXPECT_EQ(server::dragon(player).hurtmax(), 0);
}
