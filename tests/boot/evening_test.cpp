/*
 * Plays the campaign through an Onlooker against the clock, with a look and some training after
 * each step, until the wanted stage or the time limit is reached.
 */
#include "engine/core/Clock.h"
#include "player/PlayerData.h"
#include "proto/Player.pb.h"
#include "tests/boot/support/LoginTest.h"
#include "tests/boot/support/Onlooker.h"

using engine::Clock;

struct EveningTest : LoginTest {};

// Somebody who places and trains his heroes, and plays nothing beside the campaign.
TEST_F(EveningTest, NoBossStopsANewcomerForLongInTheFirstTwoRegions) {
    client->Start();
    WaitUntil("the main screen", [&] { return IsPlaying(); });
    Onlooker player;
    auto stage = [] { return player::PlayerData::instance().PlayerInfo->copy().copyid(); };
    auto minutes = [begin = Clock::RealTime()] { return (Clock::RealTime() - begin) / 60; };
    // The limits share one start, so the second call ends at minute 60 of the evening, not 60
    // minutes later.
    auto playUntil = [&](int32_t wanted, double mostMinutes) {
        while (stage() < wanted && minutes() < mostMinutes) {
            Step();
            player.Look();
            player.Train();
        }
        EXPECT_GE(stage(), wanted) << "after " << minutes();
    };
    playUntil(201, 30);
    EXPECT_GT(minutes(), 8) << "nothing to do";
    playUntil(213, 60);
}
