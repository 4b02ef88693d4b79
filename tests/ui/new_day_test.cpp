#include "engine/core/Clock.h"
#include "player/parts/RedDots.h"
#include "proto/Player.pb.h"
#include "server/Chores.h"
#include "tests/ui/support/GameTest.h"

using engine::Clock;

namespace {

struct NewDayTest : GameTest {
    NewDayTest() : GameTest("veteran") {
        const double tomorrow = Clock::UtcNow() + 86400;
        Clock::SetWallClock([tomorrow] { return tomorrow; });
    }
    ~NewDayTest() override { Clock::SetWallClock({}); }
};

}  // namespace

TEST_F(NewDayTest, ClientAndServerForgetTheSame) {
    Know([](Msg::PlayerInfo& info) {
        info.set_fastbattletimes(2);
        info.set_isgetdayfree(true);
        info.set_friendgiftdailysent(3);
    });
    server::Chore::DoAll(there());
    Settle();
    EXPECT_EQ(player().PlayerInfo->fastbattletimes(), 0);
    player().redDots->DailyRPStatus.Clear();  // only the next login tells of them
    there().data.clear_dailyrpstatus();
    ExpectTheSameAfterALogin();
}
