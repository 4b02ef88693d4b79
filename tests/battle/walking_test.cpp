/*
 * Checks how units move: towards their foes without running into each other, behind a target by a
 * blink, around their lead between waves, and back to a place. Tests set positions or orders by
 * hand and then let the fight or the engine run for a counted time. Positions are compared with a
 * small tolerance where a unit walks, and exactly where it must not move at all. A fallen unit has
 * to stop whatever it was doing and free its room.
 */
#include "battle/FightManager.h"
#include "tests/battle/support/FightFixture.h"

namespace {

float Between(const Hero& one, const Hero& other) {
    return glm::distance(one.body.Position(), other.body.Position());
}

}  // namespace

// Nobody strikes from afar, walks through another one or pushes in vain behind a friend.
TEST_F(FightFixture, TeamsWalkUntilAllStandBeforeTheirFoes) {
    Stage(
        "rusk-3, rusk-3, rusk-3, pell-3, pell-3, pell-3 | "
        "rusk-3, rusk-3, rusk-3, pell-3, pell-3, pell-3");
    fight().SetBattleStarted(true);  // all are healthy then
    // This has to come after the start, which would set the health back. With so much of it nobody
    // falls, and all twelve must find room.
    for (auto side : {&fight().left, &fight().right})
        for (auto hero : side->Units()) hero->health.SetCurrentHp(1e9f);
    // The left side begins farther off, so there is a way to walk before the lines meet.
    for (auto hero : fight().left.Units())
        hero->walking.Warp(hero->body.Position() - engine::Vec3(6, 0, 6), 0);
    for (int i = 0; i < 110; ++i) {
        Steps(1);
        std::vector<Hero*> all = fight().left.Units();
        all.insert(all.end(), fight().right.Units().begin(), fight().right.Units().end());
        // Each pair is compared after each step and not only at the end, since two units could
        // pass through each other in between.
        for (size_t a = 0; a < all.size(); ++a)
            for (size_t b = a + 1; b < all.size(); ++b)
                ASSERT_GT(Between(*all[a], *all[b]), 0.3f) << "step " << i;
    }
    for (auto side : {&fight().left, &fight().right})
        for (auto hero : side->Units()) {
            auto target = hero->targets.normalAttackTarget();
            ASSERT_TRUE(target) << hero->CurLocation;
            // Having a target isn't enough. Whoever is stuck behind a friend would have one but
            // stand out of its range.
            EXPECT_TRUE(hero->targets.IsInRange(*target)) << hero->CurLocation;
        }
}

TEST(Walking, FarUnitsAreFaster) {
    // The values lie on the borders and beside them: 0.5 already has the higher speed of 10, while
    // 1 and 5 still have the lower one of their step.
    for (auto [distance, speed] : {std::pair{0.49f, 9.f},
                                   {0.5f, 10.f},
                                   {1.f, 10.f},
                                   {1.1f, 11.f},
                                   {3.f, 11.f},
                                   {5.f, 12.f},
                                   {5.1f, 13.f}})
        EXPECT_EQ(battle::Walking::SpeedFor(distance), speed) << distance;
}

// Whatever it was about to do, it lies there, and others walk over it.
TEST_F(FightFixture, AFallenUnitIsInNobodysWay) {
    using Begin = void (*)(Hero&);
    // Each lambda has a type of its own, so they are turned into one pointer type to stand in one
    // list.
    for (Begin begin : {Begin([](Hero&) {}),  // it walks
                        Begin([](Hero& unit) { unit.walking.StopMoving(); }), Begin([](Hero& unit) {
                            unit.walking.StopMoving();
                            unit.walking.RestoreNavigationAgent();
                        }),
                        Begin([](Hero& unit) {
                            unit.walking.BlinkBehindTarget(unit.fight.right.Units()[0], {});
                        })}) {
        Stage("rusk-3 @1, pell-3 @6 | capling @1");
        // One step sets it walking, so that there is a movement to break off.
        Steps(1);
        auto& unit = Left(1);
        begin(unit);
        unit.health.Die(false);
        const auto place = unit.body.Position();
        // Long enough for a walk or a blink that had gone on to show itself. The place must be
        // exactly the same afterwards.
        Steps(50);
        EXPECT_FALSE(unit.walking.IsFree());
        EXPECT_EQ(unit.walking.Radius(), 0);
        EXPECT_EQ(unit.body.Position(), place);

        // Once it is no longer dead, a few steps are enough for it to move freely again, so the
        // fall has left nothing blocked.
        unit.life.SetDead(false);
        Steps(3);
        EXPECT_TRUE(unit.walking.IsFree());
    }
}

TEST_F(FightFixture, ABlinkEndsBehindItsTarget) {
    Stage("pell-3 | capling @2");
    // Neither the double speed nor the pause below may change how long the blink takes.
    fight().pace.SetBattleSpeed(2);
    auto& unit = Left(1);
    auto& target = Right(2);
    int calls = 0;
    fight().pace.FightPause();  // it takes real time
    unit.walking.BlinkBehindTarget(&target, [&] { ++calls; });
    // The engine's time runs on while the fight is paused. After 0.65 s the unit is still hidden,
    // and after 0.75 s it is back and the callback has run once.
    engine.RunFor(0.65, 0.01);
    EXPECT_TRUE(unit.walking.isBlinking() && !unit.body.IsShown());
    EXPECT_EQ(calls, 0);
    engine.RunFor(0.1, 0.01);
    EXPECT_TRUE(!unit.walking.isBlinking() && unit.body.IsShown());
    EXPECT_EQ(calls, 1);
    EXPECT_TRUE(unit.targets.IsInRange(target));
    const auto way = target.body.Position() - unit.body.Position();
    // The product equals the length when both point the same way. The way to the target then runs
    // along the target's own view, so the unit stands right behind it.
    EXPECT_NEAR(glm::dot(way, target.body.Forward()), glm::length(way), 0.01f);
    fight().pace.FightResume();
    fight().pace.SetNormalBattleSpeed();
}

TEST_F(FightFixture, BetweenTwoWavesTheSquadWalksAroundItsLead) {
    Stage("rusk-3 @1, pell-3 @6 | capling");
    fight().CampaignHeadingToMobs();
    // With foes about, the units would go for them instead of keeping to the lead.
    fight().right.DestroyAll();
    fight().left.lead.ResetEmptyAgent({{6, 0, 6}, 90});  // ahead is +x, its right is -z
    Steps(200);
    // Unit 1 belongs 2 ahead of the lead and 2 to its left: 6 + 2 = 8 on x and on z. Unit 6 is
    // level with it and 2 to the right, which makes z 6 - 2 = 4.
    EXPECT_LT(glm::distance(Left(1).body.Position(), engine::Vec3(8, 0, 8)), 0.1f);
    EXPECT_LT(glm::distance(Left(6).body.Position(), engine::Vec3(6, 0, 4)), 0.1f);
}

TEST_F(FightFixture, AUnitReturnsToItsPlaceBeforeItLooksForFoes) {
    Stage("rusk-3 | capling");
    fight().CampaignHeadingToMobs();
    // The foe stands on the other side of the field, so a unit that looked for it too early would
    // walk the wrong way.
    Right(1).walking.Warp({12, 0, 12}, 0);
    Left(1).walking.ReturnTo({{-8, 0, -8}, 90});
    // Bounds the wait: a unit that never arrives fails the check of its place instead of hanging
    // the test.
    int steps = 0;
    while (Left(1).walking.IsReturning() && ++steps < 200) Steps(1);
    EXPECT_LT(glm::distance(Left(1).body.Position(), engine::Vec3(-8, 0, -8)), 0.1f);
    EXPECT_NEAR(Left(1).body.Yaw(), 90, 1);
    // The search begins again after the return, so the foe is its target within two steps.
    Steps(2);
    EXPECT_EQ(Left(1).targets.pathTarget(), &Right(1));
}
