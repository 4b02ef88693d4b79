#include "tests/boot/support/FightOf.h"

#include <algorithm>

#include "config/LuaFunc.h"
#include "net/MainClient.h"
#include "player/Change.h"
#include "player/PlayerData.h"
#include "player/parts/Formations.h"
#include "proto/Player.pb.h"
#include "server/TrialRun.h"
#include "tests/boot/support/NextCopies.h"
#include "tests/ui/support/PlayerText.h"

using namespace battle;

namespace {

std::set<std::string> Known() {
    auto& player = player::PlayerData::instance();
    player.formations->GetTeamFighting(player.CurrentFormationIndex());  // counted when asked
    player::Change(player.PlayerInfo).clear_lastlogouttime();
    return PlayerText(player);
}

}  // namespace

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

void FightOf::ExpectTheSameAfterALogin() {
    const auto before = Known();
    net::MainClient::instance().Disconnect(false);
    AnswerUntilPlaying();
    const auto after = Known();
    for (auto& line : before) EXPECT_TRUE(after.contains(line)) << "only before: " << line;
    for (auto& line : after) EXPECT_TRUE(before.contains(line)) << "only after: " << line;
}
