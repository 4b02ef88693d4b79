/*
 * Prepares a logged-in veteran for special fights and checks how they end. Begin starts each fight
 * from a fresh login with empty lists of requests and results, so the counts in ExpectEnd belong
 * to that fight alone.
 */
#include "tests/boot/support/FightOf.h"

#include <algorithm>

#include "config/LuaFunc.h"
#include "net/MainClient.h"
#include "player/PlayerData.h"
#include "proto/Player.pb.h"
#include "server/TrialRun.h"
#include "server/answers/Trail.h"
#include "tests/boot/support/NextCopies.h"

using namespace battle;

FightOf::FightOf(const SpecialFight& kind) : LoginTest(FreshFolder(), "veteran"), kind(kind) {
    LogIn();
    fight().view = this;
    fight().healthForTest = 1e8f;  // nobody falls before the test wants it
    auto& script = config::LuaFunc::instance();
    // Fights that nobody decides end after 8 seconds, which keeps the tests for time running out
    // short.
    script.KNormalBossTimeLimit = script.KGuildBossTimeLimit = script.KHuntingBossTimeLimit = 8;
    script.KEventCopyLimitTimes = 100;
}

void FightOf::Begin() {
    auto& there = *server->players.Find(player::PlayerData::instance().PlayerInfo->id());
    server::TrialRun(there).Begin();
    // The trial's foes keep the health that they have.
    for (auto& foe : *server::trail(there).mutable_ti()->mutable_curenemies())
        foe.mutable_value()->set_curhp(static_cast<int32_t>(fight().healthForTest));
    // The server's data was changed behind the client's back, so the client has to log in anew to
    // receive it.
    net::MainClient::instance().Disconnect(false);
    AnswerUntilPlaying();
    heard.clear();
    results.clear();
    NextCopies::Start(kind.next());
    WaitUntil("the fight", [&] { return fight().IsFighting() && fight().CurrentMode(); });
}

long FightOf::Reports() {
    return std::ranges::count(heard, kind.report);
}

void FightOf::ExpectHome() {
    if (fight().IsBattleEnd()) director().LeaveFight();
    AnswerUntilPlaying();
    EXPECT_FALSE(fight().right.Units().empty()) << "waves go on";
}

void FightOf::ExpectEnd(Outcome outcome, bool isReported) {
    WaitUntil("the result", [&] { return !results.empty(); });
    // Leaves time for a second report or result to turn up, which the exact counts below would
    // then catch.
    Run(5);
    // As a number, isReported is 1 or 0, so a report sent twice fails as well.
    EXPECT_EQ(Reports(), isReported);
    EXPECT_EQ(results.size(), 1u);
    EXPECT_EQ(results[0].outcome, outcome);
    ExpectHome();
}
