/*
 * Takes each special fight through its possible ends: won, lost, out of time, skipped, quit,
 * refused by the server or cut off. The SpecialFight parameter says what its kind allows and which
 * outcome to expect, so one test body serves all kinds, while the Trial, Tower and GuildBoss
 * fixtures hold what concerns one kind only. Most tests call Begin, bring a side down with Fell
 * and let ExpectEnd check the single result, the report and the way home. Tests that need a moment
 * before the fighting call NextCopies::Start themselves.
 */
#include "config/LuaFunc.h"
#include "config/tables/aura.pb.h"
#include "engine/core/Scenes.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"
#include "engine/puppet/Puppet.h"
#include "net/MainClient.h"
#include "player/FightState.h"
#include "player/PlayerData.h"
#include "player/parts/Formations.h"
#include "player/parts/Trail.h"
#include "proto/Enums.pb.h"
#include "proto/Maps.h"
#include "proto/Player.pb.h"
#include "proto/Trail.pb.h"
#include "tests/boot/support/FightOf.h"
#include "tests/boot/support/NextCopies.h"

using namespace battle;
using engine::Vec3;

namespace {

struct SpecialFightsTest : FightOf, testing::WithParamInterface<SpecialFight> {
    SpecialFightsTest() : FightOf(GetParam()) {}
};

struct TrialTest : FightOf {
    TrialTest() : FightOf(SpecialFight::Of("Trial")) {}
};
struct TowerTest : FightOf {
    TowerTest() : FightOf(SpecialFight::Of("Tower")) {}
};
struct GuildBossTest : FightOf {
    GuildBossTest() : FightOf(SpecialFight::Of("GuildBoss")) {}

    // Pixels of the widest figure beyond an edge, as the camera draws them.
    float CutOff() {
        const auto camera = engine.Root().Find("mainCamera")->Get<engine::Camera>();
        float cut = 0;
        for (auto side : {&fight().left, &fight().right})
            for (auto& unit : side->All()) {
                // A hidden figure can't be seen to be cut off, so it doesn't count.
                if (!unit->body.IsShown()) continue;
                engine::Painting painting;
                painting.Begin(camera->GetView(), {});
                unit->body.Model().Below<engine::Puppet>()->Paint(painting);
                // After the division by w, the screen reaches from -1 to 1, so whatever exceeds 1
                // lies beyond the left or right edge. As cut starts at 0, a figure wholly inside
                // adds nothing.
                for (auto& corner : painting.corners)
                    cut = std::max(cut, std::abs(corner.place.x / corner.place.w) - 1);
            }
        // One unit is half the screen's width: on a screen 1080 pixels wide, a corner at 1.05 is
        // 0.05 * 540 = 27 pixels outside.
        return cut * engine::Screen::Size().x / 2;
    }
};

}  // namespace

INSTANTIATE_TEST_SUITE_P(Each, SpecialFightsTest, testing::ValuesIn(SpecialFight::All()),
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
    // Where there is no winning, the squad's own fall is the regular end, and it is expected to
    // count as won all the same.
    Fell(GetParam().canBeWon ? fight().right : fight().left);
    ExpectEnd(Outcome::Won);
    ExpectTheSameAfterALogin();
}

TEST_P(SpecialFightsTest, LeadsHomeWhenItIsSkippedOrQuit) {
    Begin();
    EXPECT_EQ(director().SkipCurrentBattle(), GetParam().canBeSkipped);
    // The first call has used up the skip, or the kind doesn't allow one; either way there is
    // nothing to skip now.
    EXPECT_FALSE(director().SkipCurrentBattle()) << "once";
    if (GetParam().canBeSkipped) {
        ExpectEnd(Outcome::Won);
        Begin();
    }
    director().QuitFight();
    // A kind that can't be quit ignores the request and fights on until its time limit, so it
    // still ends with a result.
    if (!GetParam().canBeQuit) return ExpectEnd(GetParam().whenTimeIsUp);
    AnswerUntilPlaying();
    // A fight that is quit goes home silently: no report to the server and no result on show.
    EXPECT_EQ(Reports(), 0);
    EXPECT_TRUE(results.empty());
}

TEST_F(TowerTest, NoFoeStandsUpAgainOnceItIsSkipped) {
    Begin();
    // No step runs between this and the skip, so the skip meets a foe whose revival has just been
    // asked for.
    fight().right.Units()[0]->health.Revive(0.5f);
    EXPECT_TRUE(director().SkipCurrentBattle());
    ExpectEnd(Outcome::Won);
}

TEST_P(SpecialFightsTest, LeadsHomeWhenItsReportIsRefusedOrLost) {
    for (auto trouble : {"refuse ", "cut "}) {
        Begin();
        // Added only after Begin, whose new login and start of the fight are to go through
        // undisturbed.
        server->troubles.Add(std::string(trouble) + GetParam().answer + " ERR_LogicErr");
        Fell(GetParam().canBeWon ? fight().right : fight().left);
        WaitUntil("the report", [&] { return Reports() > 0; });
        Run(1);
        AnswerUntilPlaying();
        // The report has reached the server once and isn't sent again after the trouble, and
        // without an answer to it no result is shown.
        EXPECT_EQ(Reports(), 1);
        EXPECT_TRUE(results.empty());
    }
}

TEST_P(SpecialFightsTest, ALossOfTheConnectionLeadsHomeFromEachMomentOfTheWay) {
    // Twelve moments, from 0 to 7.7 seconds. The fight is started without Begin, which would wait
    // until the fighting and so leave out the moments on the way there.
    for (double seconds = 0; seconds < 8; seconds += 0.7) {
        NextCopies::Start(GetParam().next());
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
    // The Ref shows later whether this very hero still exists, which a plain pointer couldn't
    // tell.
    const engine::Ref<Hero> first = fight().left.Units().front();
    // Read before the results are emptied, as the mode of the fight is known from its result.
    const auto again = ModeOf(results[0].mode)->again;

    results.clear();
    // ExpectEnd counts the reports heard, so that of the first fight must not be among them.
    heard.clear();
    NextCopies::Start(GetParam().next());
    WaitUntil("another fight", [&] { return fight().IsFighting(); });
    EXPECT_EQ(engine::Scenes::Active(), place);
    // A mode that keeps its units must have the same hero as before; in any other mode the old
    // hero has to be gone.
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
    // Long enough for the first fall to be noticed. After it both sides are down, and neither a
    // second result nor another outcome may come of that.
    Run(0.1);
    Fell(fight().left);  // it bleeds to death
    Fell(fight().right);
    ExpectEnd(Outcome::Won);
}

TEST_P(SpecialFightsTest, ASquadThatFallsBehindTheCloudsHasLost) {
    Begin();
    // The first fight runs out before the second is started, so the clouds are those between two
    // fights.
    WaitUntil("the result", [&] { return !results.empty(); });
    results.clear();
    heard.clear();
    NextCopies::Start(GetParam().next());
    WaitUntil("the clouds", [&] { return fight().fs.phase == player::FightPhase::BehindClouds; });
    // The squad is down before the fighting phase has begun, so the loss has to be noticed without
    // a fight in progress.
    Fell(fight().left);
    ExpectEnd(GetParam().whenLost, GetParam().isLossReported);
}

TEST_F(TrialTest, AnotherFightThatBeginsOnTheWayChangesNothing) {
    NextCopies::Start(kind.next());
    WaitUntil("the way", [&] { return !player::IsIdling(fight().fs); });
    // The second start is turned down with a line in the log, and the Trial that was already on
    // its way arrives as if nothing had been asked.
    director().StartFight({.mode = Msg::EBattleType_Event, .stage = 1});
    EXPECT_THAT(log.Take(), testing::ElementsAre(testing::HasSubstr("on the way")));
    WaitUntil("the fight", [&] { return fight().IsBattleOf(Msg::EBattleType_Trail); });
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
    // Only modes between players save a replay, so only they meet the error and log it, once.
    EXPECT_EQ(lines.size(), ModeOf(results[0].mode)->isBetweenPlayers ? 1u : 0u);
}

TEST_F(TrialTest, ShowsTheAurasOfItsTeam) {
    const auto& player = player::PlayerData::instance();
    Msg::FormationInfo woods;
    // The index is that of the formation in use, so its heroes are exchanged and no second
    // formation comes into play.
    woods.set_index(player.PlayerInfo->idleformation());
    proto::FromMap(player::Formation{{3, 1}, {5, 2}, {7, 3}}, woods.mutable_formation());
    player.formations->ChangeFormation(woods, woods.index(), woods.index(), 0);
    NextCopies::Start(kind.next());
    WaitUntil("the fight", [&] {
        return fight().fs ==
               player::FightState{Msg::EBattleType_Trail, player::FightPhase::Fighting};
    });
    ASSERT_EQ(fight().left.currentAura.size(), 1u);
    EXPECT_EQ(fight().left.currentAura[0]->param(), Msg::ECampType_Wood);
}

// The report names the stage that was fought, and its awards don't touch the new run.
TEST_F(TrialTest, WhoeverIsAboutToStandUpAgainHasSurvivedIt) {
    Begin();
    auto& hero = *fight().left.Units()[0];
    // Kept as a number, because the hero itself may be gone once ExpectEnd has led home.
    const int64_t id = hero.DyncID();
    // The foes fall while this hero has no health left but is due to revive. It must enter the
    // trial's books as a survivor, with more than a single point of health.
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
    // The run is taken away in the middle of the fight. The fight still has to end and bring its
    // awards, and the answer to its report must not bring the old run back.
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
    // Clears the foes away, moves one hero three units from its place and lets another die where
    // it stands. From then on the first has to walk back and the second must stay.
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

// They run in from both sides, are thrown about and lie where they fell: each may be cut for a
// moment.
TEST_F(GuildBossTest, TheScreenCutsNobodyOffForLong) {
    // Undoes the huge health that FightOf gives, so that units do fall, and the short time limit
    // with it. Both must be set before Begin.
    fight().healthForTest = 0;
    config::LuaFunc::instance().KGuildBossTimeLimit = 60;
    Begin();
    int cut = 0, longest = 0;  // frames
    for (int frame = 0; frame < 1200; ++frame) {
        Step();
        // Counts the frames in a row with more than 10 pixels cut off; a single good frame starts
        // it again. Three bad frames, a good one and two bad ones make a longest run of three.
        cut = CutOff() > 10 ? cut + 1 : 0;
        longest = std::max(longest, cut);
    }
    // The lower bound shows that figures do come in from outside, and that CutOff measures
    // something at all.
    EXPECT_GT(longest, 1) << "they appeared out of nothing";
    EXPECT_LT(longest, 15);
    // Proves that there was a real fight to watch, with figures falling and others taking their
    // place.
    EXPECT_GT(director().fight()->counts.kills, 5);
}
