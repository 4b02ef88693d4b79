#include "tests/battle/support/Duel.h"
#include "tests/battle/support/FightFixture.h"

namespace {

struct CastingTest : FightFixture {
    void Stage(bool isAuto) {
        FightFixture::Stage("rusk-3 lv 20 | rusk-3 lv 20");
        fight().fs = player::FightState::EventCopyFightingBoss;
        info.set_isautoskill(isAuto);
        Duel(Left(1), Right(1));
        Duel(Right(1), Left(1));
    }
    void Run(double seconds) { engine.RunFor(seconds, 0.02); }
};

}  // namespace

TEST_F(CastingTest, TheSkillEmptiesTheBarAsItLands) {
    Stage(true);
    auto& hero = Left(1);
    hero.energy.SetCurPower(hero.energy.fullEnergy() + 50);
    Run(0.1);
    EXPECT_TRUE(hero.casting.isCasting());
    EXPECT_TRUE(fight().freeze.IsInSkillFreeze());
    EXPECT_TRUE(hero.energy.IsFull());
    Run(1.5);
    EXPECT_FALSE(hero.casting.isCasting());
    EXPECT_FALSE(fight().freeze.IsInSkillFreeze());
    EXPECT_LT(hero.energy.CurPower(), 50);
}

// Foes don't ask him.
TEST_F(CastingTest, ThePlayerMayCastByHand) {
    Stage(false);
    auto& hero = Left(1);
    EXPECT_FALSE(hero.casting.CastSkill());
    hero.energy.SetCurPower(hero.energy.fullEnergy());
    Run(3);
    EXPECT_TRUE(hero.energy.IsFull());
    EXPECT_TRUE(hero.casting.CastSkill());
    EXPECT_FALSE(hero.casting.CastSkill());
    Run(1.5);
    EXPECT_FALSE(hero.energy.IsFull());

    Right(1).energy.SetCurPower(Right(1).energy.fullEnergy());
    Run(1.5);
    EXPECT_FALSE(Right(1).energy.IsFull());
}
