/*
 * Checks which foe a unit walks towards, and what becomes of a cast when its target falls. Most
 * tests set up a stage, change one condition by hand, let the fight take some steps and then read
 * the place of the chosen foe. The choice is made within a step, so the condition has to be set
 * before it. The last test runs no step, as it looks at the moment of the fall.
 */
#include "battle/FightManager.h"
#include "tests/battle/support/FightFixture.h"

namespace {

// 0 stands for no target, which works because places begin at 1.
int32_t PlaceOf(const Hero* hero) {
    return hero ? hero->CurLocation : 0;
}

}  // namespace

// Its own lane first, but the front line of any lane before those behind.
TEST_F(FightFixture, BeforeTheyMeetUnitsKeepToTheirLanes) {
    struct Case {
        const char* teams;
        int32_t chosen;
    };
    // Places 1 to 3 are the front line, with 4 to 6 behind them. From 1 the unit takes 2, although
    // 4 is in its own lane, since 2 stands in front. From 3, with nobody in front, it takes 6 in
    // its lane and not 4.
    for (auto [teams, chosen] : {
             Case{"rusk-3 @6 | capling @1, capling @5", 1},
             {"rusk-3 @2 | capling @4, capling @6", 4},
             {"rusk-3 @1 | capling @3, capling @2, capling @4", 2},
             {"rusk-3 @3 | capling @4, capling @6", 6},
         }) {
        Stage(teams);
        Steps(1);
        EXPECT_EQ(PlaceOf(fight().left.Units().front()->targets.pathTarget()), chosen) << teams;
    }
}

TEST_F(FightFixture, NobodyChoosesWhoLiesOrBlinks) {
    Stage("rusk-3 @1 | capling @1, capling @2, capling @3");
    // One foe lies and one is in the middle of a blink. Both stand in nearer lanes, yet 3 is
    // chosen.
    Right(1).life.SetFeigningDeath(true);
    Right(2).walking.BlinkBehindTarget(&Left(1), {});
    Steps(1);
    EXPECT_EQ(PlaceOf(Left(1).targets.pathTarget()), 3);
}

TEST_F(FightFixture, AfterTheyMetTheNearestComesFirst) {
    Stage("rusk-3 @1 | capling @1, capling @6");
    auto& unit = Left(1);
    // Foe 6 now stands one unit away. By lanes it would still be foe 1, so the flag for contact is
    // what makes the difference.
    Right(6).walking.Warp(unit.body.Position() + engine::Vec3(0, 0, -1), 0);
    unit.targets.hasMadeContact = true;
    Steps(1);
    EXPECT_EQ(PlaceOf(unit.targets.pathTarget()), 6);
}

TEST_F(FightFixture, WhoeverComesNoNearerLooksForAnother) {
    Stage("rusk-3 @1 | capling @1, capling @6");
    // Nobody can move while knocked up, so the distance to the target stays the same.
    for (auto unit : {&Left(1), &Right(1), &Right(6)}) unit->walking.isKnockedUp = true;
    // After 99 steps it still keeps to its first target, and 5 steps later it has changed. The
    // patience therefore ends between step 100 and step 104.
    Steps(99);
    EXPECT_EQ(PlaceOf(Left(1).targets.pathTarget()), 1);
    Steps(5);
    EXPECT_EQ(PlaceOf(Left(1).targets.pathTarget()), 6);
}

TEST_F(FightFixture, SomeLookForTheWeakest) {
    Stage("rusk-3 @1 | capling @1, capling @6");
    // Without this it would go for 1, which is straight ahead. 6 has 1 health left and wins in
    // spite of its lane.
    Left(1).talents.PrefersLowHealthTargets = true;
    Right(6).health.SetCurrentHp(1);
    Steps(1);
    EXPECT_EQ(PlaceOf(Left(1).targets.pathTarget()), 6);
}

// It may hit somebody else; and the next step finds it another target.
TEST_F(FightFixture, AFrozenCastGoesOnWhenItsTargetFalls) {
    Stage("rusk-3 @1 | capling @1, capling @2");
    auto& caster = Left(1);
    caster.targets.SetNormalAttackTarget(&Right(1));
    // The freeze comes before the cast and the death, so the target falls while the fight is held
    // for this skill.
    fight().freeze.OnHeroSkillFreezeStart(caster);
    caster.casting.SetCasting(true);
    Right(1).health.Die(false);
    // The fallen target is let go at once, but the cast isn't broken off.
    EXPECT_FALSE(caster.targets.normalAttackTarget());
    EXPECT_TRUE(caster.casting.isCasting());
}
