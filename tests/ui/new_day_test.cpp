/*
 * Moves the wall clock a day ahead while the player is logged in, and checks that daily counts
 * start anew without a login. The client's own view is compared with what the server sends at the
 * next login.
 */
#include "config/LuaFunc.h"
#include "engine/core/Clock.h"
#include "player/parts/HuntingBoss.h"
#include "player/parts/Purchases.h"
#include "player/parts/RedDots.h"
#include "proto/Copies.pb.h"
#include "proto/Player.pb.h"
#include "server/Purchases.h"
#include "server/answers/Dragon.h"
#include "tests/ui/support/GameTest.h"
#include "ui/copies/dragon/ElderDragonUI.h"

using engine::Clock;

namespace {

struct NewDayTest : GameTest {
    NewDayTest() : GameTest("veteran") {}
};

}  // namespace

TEST_F(NewDayTest, ClientAndServerForgetTheSame) {
    // None of these is zero or false, so a reset can be seen.
    Know([](Msg::PlayerInfo& info) {
        info.set_fastbattletimes(2);
        info.set_isgetdayfree(true);
        info.set_friendgiftdailysent(3);
    });
    const auto& card = config::LuaFunc::instance().KSuperMonthCardProductID;
    server::Deliver(there(), card);
    Settle();
    const auto daysLeft = [&] { return player().purchases->IapInfoMap.Get(card)->leftdays(); };
    const int32_t bought = daysLeft();
    // Tomorrow is worked out once, when the lambda is made; asking UtcNow inside it would make the
    // clock ask itself.
    Clock::SetWallClock([tomorrow = Clock::UtcNow() + 86400] { return tomorrow; });
    engine.RunFor(2);
    EXPECT_EQ(player().PlayerInfo->fastbattletimes(), 0);
    EXPECT_EQ(daysLeft(), bought - 1);
    player().redDots->DailyRPStatus.Clear();  // only the next login tells of them
    there().data.clear_dailyrpstatus();
    ExpectTheSameAfterALogin();
}

TEST_F(NewDayTest, TheDragonMayBeHuntedAgainWhileItIsLookedAt) {
    // 99 hunts leave none for today, which the client learns only by asking.
    server::dragon(there()).set_times(99);
    player().huntingBoss->RequestHuntingInfo();
    Settle();
    EXPECT_EQ(player().huntingBoss->GetHuntingBossLeftTimes(), 0);
    Clock::SetWallClock([tomorrow = Clock::UtcNow() + 86400] { return tomorrow; });
    engine.RunFor(2);
    // No second request is made here: the new day alone must bring the hunts back.
    EXPECT_GT(player().huntingBoss->GetHuntingBossLeftTimes(), 0);
    EXPECT_TRUE(IsOpen<ui::ElderDragonUI>());
}
