#include <algorithm>

#include "battle/director/CopyManager.h"
#include "config/LuaFunc.h"
#include "engine/core/Scenes.h"
#include "net/MainClient.h"
#include "player/Change.h"
#include "player/PlayerData.h"
#include "player/parts/Formations.h"
#include "player/parts/Trail.h"
#include "proto/Player.pb.h"
#include "server/TrialRun.h"
#include "tests/boot/support/LoginTest.h"
#include "tests/boot/support/NextCopies.h"
#include "tests/ui/support/PlayerText.h"
#include "ui/hub/NextFights.h"

using namespace battle;
using engine::Vec3;
using ui::NextFights;

namespace {

// One special mode: how it starts, and what the server hears of its end.
struct Kind {
    const char* name;
    engine::Routine (*next)();
    const char *report, *answer;
    Outcome whenTimeIsUp = Outcome::Draw, whenLost = Outcome::Lost;
    bool isLossReported = true;
    bool canBeSkipped = false;
    bool canBeWon = true;
    bool canBeQuit = true;
};

const Kind KKinds[] = {
    {.name = "EventCopy",
     .next = &NextCopies::EventCopy,
     .report = "PassEventCopyR",
     .answer = "PassEventCopyA",
     .whenTimeIsUp = Outcome::Lost,
     .isLossReported = false},
    {.name = "Tower",
     .next = &NextCopies::ChallengeTower,
     .report = "EndChallengeCopyR",
     .answer = "EndChallengeCopyA",
     .whenTimeIsUp = Outcome::Lost,
     .canBeSkipped = true},
    {.name = "MythicalCopy",
     .next = &NextCopies::MythicalCopy,
     .report = "MythicalCopyBattleEndR",
     .answer = "MythicalCopyBattleEndA",
     .whenTimeIsUp = Outcome::Lost,
     .isLossReported = false},
    {.name = "Trial",
     .next = &NextCopies::Trial,
     .report = "EndTrailBattleR",
     .answer = "EndTrailBattleA"},
    {.name = "Arena",
     .next = &NextFights::Arena,
     .report = "EndPVPBattleR",
     .answer = "EndPVPBattleA"},
    {.name = "Ladder",
     .next = &NextFights::Ladder,
     .report = "EndLadderBattleR",
     .answer = "EndLadderBattleA",
     .canBeSkipped = true,
     .canBeQuit = false},
    {.name = "GuildBoss",
     .next = &NextFights::GuildBoss,
     .report = "GuildBossEndR",
     .answer = "GuildBossEndA",
     .whenTimeIsUp = Outcome::Won,
     .whenLost = Outcome::Won,
     .canBeWon = false},
    {.name = "Dragon",
     .next = &NextCopies::ElderDragon,
     .report = "EndHuntingBossBattleR",
     .answer = "EndHuntingBossBattleA",
     .whenTimeIsUp = Outcome::Won,
     .whenLost = Outcome::Won,
     .canBeWon = false},
    {.name = "GuildMonster",
     .next = &NextFights::GuildMonster,
     .report = "GuildMonsterBattleR",
     .answer = "GuildMonsterBattleA",
     .whenTimeIsUp = Outcome::Won,
     .whenLost = Outcome::Won},
};

struct FightOf : LoginTest, FightView {
    explicit FightOf(const Kind& kind) : LoginTest(FreshFolder(), "veteran"), kind(kind) {
        LogIn();
        fight().view = this;
        fight().healthForTest = 1e8f;  // nobody falls before the test wants it
        auto& script = config::LuaFunc::instance();
        script.KNormalBossTimeLimit = script.KGuildBossTimeLimit = script.KHuntingBossTimeLimit = 8;
        script.KEventCopyLimitTimes = 100;
    }
    ~FightOf() override { fight().view = &FightView::Nobody(); }

    FightManager& fight() { return FightManager::instance(); }
    CopyManager& director() { return CopyManager::instance(); }
    void ShowResult(const FightResult& result) override { results.push_back(result); }

    // After another login, on a trial that is new, too.
    void Begin() {
        server::TrialRun(*server->players.Find(player::PlayerData::instance().PlayerInfo->id()))
            .Begin();
        net::MainClient::instance().Disconnect(false);
        AnswerUntilPlaying();
        heard.clear();
        results.clear();
        NextFights::Start(kind.next());
        WaitUntil("the fight", [&] { return fight().IsFighting() && fight().CurrentMode(); });
    }
    long Reports() { return std::ranges::count(heard, kind.report); }
    void ExpectHome() {
        if (fight().IsBattleEnd()) director().LeaveFight();
        AnswerUntilPlaying();
        EXPECT_FALSE(fight().right.Units().empty()) << "waves go on";
    }
    void ExpectEnd(Outcome outcome, bool isReported = true) {
        WaitUntil("the result", [&] { return !results.empty(); });
        Run(5);
        EXPECT_EQ(Reports(), isReported);
        EXPECT_EQ(results.size(), 1u);
        EXPECT_EQ(results[0].outcome, outcome);
        ExpectHome();
    }
    static std::set<std::string> Known() {
        auto& player = player::PlayerData::instance();
        player.formations->GetTeamFighting(player.CurrentFormationIndex());  // counted when asked
        player::Change(player.PlayerInfo).clear_lastlogouttime();
        return PlayerText(player);
    }
    // What the client has made of the report's answer is what the server has.
    void ExpectTheSameAfterALogin() {
        const auto before = Known();
        net::MainClient::instance().Disconnect(false);
        AnswerUntilPlaying();
        const auto after = Known();
        for (auto& line : before) EXPECT_TRUE(after.contains(line)) << "only before: " << line;
        for (auto& line : after) EXPECT_TRUE(before.contains(line)) << "only after: " << line;
    }

    const Kind kind;
    std::vector<FightResult> results;
};

struct SpecialFightsTest : FightOf, testing::WithParamInterface<Kind> {
    SpecialFightsTest() : FightOf(GetParam()) {}
};

const Kind& KindOf(const std::string& name) {
    return *std::ranges::find(KKinds, name, &Kind::name);
}
struct TrialTest : FightOf {
    TrialTest() : FightOf(KindOf("Trial")) {}
};
struct GuildBossTest : FightOf {
    GuildBossTest() : FightOf(KindOf("GuildBoss")) {}
};

}  // namespace

INSTANTIATE_TEST_SUITE_P(Each, SpecialFightsTest, testing::ValuesIn(KKinds),
                         [](auto& kind) { return kind.param.name; });

TEST_P(SpecialFightsTest, LeadsHomeWonAndLostAndWhenTimeIsUp) {
    if (GetParam().canBeWon) {
        Begin();
        Fell(fight().right);
        ExpectEnd(Outcome::Won);
    }
    Begin();
    Fell(fight().left);
    ExpectEnd(GetParam().whenLost, GetParam().isLossReported);

    Begin();
    ExpectEnd(GetParam().whenTimeIsUp, GetParam().isLossReported);
}

TEST_P(SpecialFightsTest, BringsWhatTheServerHasPaid) {
    Begin();
    Fell(GetParam().canBeWon ? fight().right : fight().left);
    ExpectEnd(Outcome::Won);
    ExpectTheSameAfterALogin();
}

TEST_P(SpecialFightsTest, LeadsHomeWhenItIsSkippedOrQuit) {
    Begin();
    EXPECT_EQ(director().SkipCurrentBattle(), GetParam().canBeSkipped);
    EXPECT_FALSE(director().SkipCurrentBattle()) << "once";
    if (GetParam().canBeSkipped) {
        ExpectEnd(Outcome::Won);
        Begin();
    }
    director().QuitFight();
    if (!GetParam().canBeQuit) return ExpectEnd(GetParam().whenTimeIsUp);
    AnswerUntilPlaying();
    EXPECT_EQ(Reports(), 0);
    EXPECT_TRUE(results.empty());
}

TEST_P(SpecialFightsTest, LeadsHomeWhenItsReportIsRefusedOrLost) {
    for (auto trouble : {"refuse ", "cut "}) {
        Begin();
        server->troubles.Add(std::string(trouble) + GetParam().answer + " ERR_LogicErr");
        Fell(GetParam().canBeWon ? fight().right : fight().left);
        WaitUntil("the report", [&] { return Reports() > 0; });
        Run(1);
        AnswerUntilPlaying();
        EXPECT_EQ(Reports(), 1);
        EXPECT_TRUE(results.empty());
    }
}

TEST_P(SpecialFightsTest, ALossOfTheConnectionLeadsHomeFromEachMomentOfTheWay) {
    for (double seconds = 0; seconds < 8; seconds += 0.7) {
        NextFights::Start(GetParam().next());
        Run(seconds);
        net::MainClient::instance().Disconnect(false);
        AnswerUntilPlaying();
        EXPECT_FALSE(fight().right.Units().empty()) << "after " << seconds;
    }
}

// As a result's buttons do: the place stays, and so do the units where they only have to stand up.
TEST_P(SpecialFightsTest, BeginsOnceMoreInPlace) {
    Begin();
    WaitUntil("the result", [&] { return !results.empty(); });
    const auto place = engine::Scenes::Active();
    const engine::Ref<Hero> first = fight().left.Units().front();
    const auto again = ModeOf(results[0].mode)->again;

    results.clear();
    heard.clear();
    NextFights::Start(GetParam().next());
    WaitUntil("another fight", [&] { return fight().IsFighting(); });
    EXPECT_EQ(engine::Scenes::Active(), place);
    EXPECT_EQ(bool(first), again == Mode::Again::SameUnits);
    for (auto hero : fight().left.Units()) {
        EXPECT_TRUE(hero->body.IsShown());
        EXPECT_TRUE(hero->life.IsStanding());
    }
    Fell(fight().left);
    ExpectEnd(GetParam().whenLost, GetParam().isLossReported);
}

TEST_P(SpecialFightsTest, OnlyTheFirstEndCounts) {
    Begin();
    Fell(GetParam().canBeWon ? fight().right : fight().left);
    Run(0.1);
    Fell(fight().left);  // it bleeds to death
    Fell(fight().right);
    ExpectEnd(Outcome::Won);
}

TEST_P(SpecialFightsTest, AReplayThatCantBeSavedHoldsNothingBack) {
    struct Full : PVPReplayManager {
        void SaveReplay(int64_t, Outcome) override { throw engine::Error("the disk is full"); }
    } full;
    fight().replay = &full;
    Begin();
    Fell(GetParam().canBeWon ? fight().right : fight().left);
    ExpectEnd(Outcome::Won);
    fight().replay = &PVPReplayManager::Nobody();
    const auto lines = log.Take();
    EXPECT_EQ(lines.size(), ModeOf(results[0].mode)->isBetweenPlayers ? 1u : 0u);
}

// The report names the stage that was fought, and its awards don't touch the new run.
TEST_F(TrialTest, WhoeverIsAboutToStandUpAgainHasSurvivedIt) {
    Begin();
    auto& hero = *fight().left.Units()[0];
    const int64_t id = hero.DyncID();
    hero.health.SetCurrentHp(0);
    hero.health.Revive(0.5f);
    Fell(fight().right);
    ExpectEnd(Outcome::Won);
    const auto& trail = *player::PlayerData::instance().trail;
    EXPECT_GT(trail.TrailSelfHeroes.Find(id)->CurHP, 1);
    EXPECT_TRUE(trail.TrailSelfFormation.Has(id));
}

TEST_F(TrialTest, PaysForAFightThatOutlivesItsRun) {
    Begin();
    server->Push(Msg::NotifyTrailReset());
    Run(0.5);
    EXPECT_FALSE(player::PlayerData::instance().trail->TrailInfo);
    Fell(fight().right);
    ExpectEnd(Outcome::Won);
    EXPECT_FALSE(results[0].awards.empty());
    EXPECT_FALSE(player::PlayerData::instance().trail->TrailInfo);
}

// Asked for in each step, it sets out once, and leaves its fallen where they lie.
TEST_F(GuildBossTest, TheSquadGoesBackToItsPlaces) {
    Begin();
    Hero &away = *fight().left.Units()[1], &fallen = *fight().left.Units()[2];
    const auto place = away.body.Position(), grave = fallen.body.Position();
    fight().steps.AtEnd([&] {
        fight().right.DestroyAll();
        away.walking.Warp(place + Vec3(3, 0, 0), 0);
        fallen.health.Die(false);
    });
    for (int i = 0; i < 90; ++i) {
        director().ReturnGuildBossSquad();
        Step();
    }
    EXPECT_LT(glm::distance(away.body.Position(), place), 0.5f);
    EXPECT_LT(glm::distance(fallen.body.Position(), grave), 0.5f);
}
