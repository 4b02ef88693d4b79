/*
 * Checks when a unit's body is shown as it falls, stands up again or moves to the next floor, and
 * what the move does to health and to the director.
 */
#include "battle/FightManager.h"
#include "tests/battle/support/FightFixture.h"

TEST_F(FightFixture, TheFallenVanishUnlessTheyStandUpAgain) {
    Stage("rusk-3 @1, rusk-3 @2 | capling");
    fight().EndFight();
    for (auto unit : {&Left(1), &Left(2)}) unit->life.SetDead(true);
    Steps(100);
    Left(2).life.SetDead(false);
    // The second unit stood up after 2 seconds, before it had vanished. By 3.2 seconds the first
    // is hidden, and standing up shows it again without another step.
    Steps(60);
    EXPECT_FALSE(Left(1).body.IsShown());
    EXPECT_TRUE(Left(2).body.IsShown());
    Left(1).life.SetDead(false);
    EXPECT_TRUE(Left(1).body.IsShown());
}

// The fallen stand up on the next floor, and only the trial's leave everybody his wounds.
TEST_F(FightFixture, TheSquadArrivesOnTheNextFloor) {
    struct Ears : battle::Director {
        void ContinueIdleFightAfterTeleport() override { ++arrivals; }
        int arrivals = 0;
    } ears;
    for (auto mode : {Msg::EBattleType_Event, Msg::EBattleType_Trail}) {
        Stage("wayfarer-1 @1, rusk-3 @2 | capling");
        fight().right.DestroyAll();
        fight().director = &ears;
        fight().StartSpecialBattle(mode);
        ears.arrivals = 0;
        Left(1).health.SetCurrentHp(7);
        Left(2).health.Die(false);
        for (auto unit : fight().left.Units()) unit->life.SetTeleportingToNextFloor(true);
        EXPECT_FALSE(Left(1).body.IsShown() || Left(2).body.IsShown());
        for (auto unit : fight().left.Units()) unit->life.SetTeleportingToNextFloor(false);
        Steps(70);
        EXPECT_TRUE(Left(2).body.IsShown() && Left(2).life.IsStanding());
        // Both sides are truth values: the 7 must remain in the trial and must be gone in the
        // other mode.
        EXPECT_EQ(Left(1).health.CurrentHp() == 7, mode == Msg::EBattleType_Trail);
        // Two units arrive, but the director hears of it once.
        EXPECT_EQ(ears.arrivals, 1);
        fight().director = &battle::Director::Nobody();
    }
}
