// The guide in the whole game: a newcomer's first stages, and every lesson disturbed.
#include "player/parts/Guide.h"

#include <gmock/gmock.h>

#include "engine/core/Clock.h"
#include "player/PlayerData.h"
#include "proto/Player.pb.h"
#include "tests/boot/support/Follower.h"
#include "tests/boot/support/LoginTest.h"
#include "tests/boot/support/Onlooker.h"

using namespace engine;
using player::PlayerData;

namespace {

struct GuideJourneyTest : LoginTest {
    // The server's income goes with the engine's clock.
    GuideJourneyTest() {
        hasLessons = true;
        Clock::SetWallClock(
            [start = Clock::UtcNow() - Clock::RealTime()] { return start + Clock::RealTime(); });
    }
    ~GuideJourneyTest() override { Clock::SetWallClock(nullptr); }
    int32_t Stage() { return PlayerData::instance().PlayerInfo->copy().copyid(); }
};

}  // namespace

TEST_F(GuideJourneyTest, WhoTapsOnlyWhereTheGuidePointsLearnsTheFirstStages) {
    LogIn();
    Follower newcomer;
    Onlooker between;
    between.leavesPlaces = between.leavesAwards = true;
    double idle = 0;
    const double end = Clock::RealTime() + 3000;
    while (Stage() < 105 && Clock::RealTime() < end) {
        Step();
        if (std::getenv("LOUD")) newcomer.Tell();
        if (newcomer.Follow())
            idle = Clock::RealTime();
        else if (Clock::RealTime() > idle + 12) {
            between.Look();
            between.Train();
        }
    }
    EXPECT_GE(Stage(), 105);
    using testing::IsSupersetOf;
    EXPECT_THAT(newcomer.taught,
                IsSupersetOf({Msg::EGuideStep_UserSkill, Msg::EGuideStep_GameStart,
                              Msg::EGuideStep_BossBattle1, Msg::EGuideStep_BossBattle2,
                              Msg::EGuideStep_ChangeFormation, Msg::EGuideStep_OfflineAward,
                              Msg::EGuideStep_ChangeFormation2, Msg::EGuideStep_HeroLevelUp,
                              Msg::EGuideStep_HeroEquip}));
}
