#include "tests/boot/support/FightOf.h"

#include <algorithm>

#include "config/LuaFunc.h"
#include "net/MainClient.h"
#include "player/PlayerData.h"
#include "player/parts/Trail.h"
#include "proto/Player.pb.h"
#include "server/TrialRun.h"
#include "tests/boot/support/NextCopies.h"

using namespace battle;

FightOf::FightOf(const SpecialFight& kind) : LoginTest(FreshFolder(), "veteran"), kind(kind) {
    LogIn();
    fight().view = this;
    fight().healthForTest = 1e8f;  // nobody falls before the test wants it
    auto& script = config::LuaFunc::instance();
    script.KNormalBossTimeLimit = script.KGuildBossTimeLimit = script.KHuntingBossTimeLimit = 8;
    script.KEventCopyLimitTimes = 100;
}

void FightOf::Begin() {
    server::TrialRun(*server->players.Find(player::PlayerData::instance().PlayerInfo->id()))
        .Begin();
    net::MainClient::instance().Disconnect(false);
    AnswerUntilPlaying();
    // The trial's keep the health that they have.
    for (auto& [id, foe] : player::PlayerData::instance().trail->TrailEnemies)
        foe.CurHP = static_cast<int32_t>(fight().healthForTest);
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
    Run(5);
    EXPECT_EQ(Reports(), isReported);
    EXPECT_EQ(results.size(), 1u);
    EXPECT_EQ(results[0].outcome, outcome);
    ExpectHome();
}
