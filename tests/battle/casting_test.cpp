#include "config/tables/buff_new.pb.h"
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

// Whatever stops it, wherever it has come: the bar stays full, time goes on, and it casts again.
TEST_F(CastingTest, ABrokenCastCostsNothing) {
    constexpr int KSilence = 512, KIce = 1, KStone = 2, KDaze = 4;
    for (int status : {KSilence, KIce, KStone, KDaze})
        for (double after : {0.1, 0.42}) {
            AddRows<Config::buff_new>(
                "records { id: 9001 effect_type: 3 duration: 2 particle: '0'"
                " buff_status: " +
                std::to_string(status) + " }");
            Stage(true);
            auto& hero = Left(1);
            hero.energy.SetCurPower(hero.energy.fullEnergy());
            Run(after);
            hero.buffs.addBuff(Right(1), 9001);
            Run(1.5);
            EXPECT_TRUE(hero.energy.IsFull()) << status << " after " << after;
            EXPECT_FALSE(fight().freeze.IsInSkillFreeze()) << status << " after " << after;
            Run(2.5);
            EXPECT_FALSE(hero.energy.IsFull()) << status << " after " << after;
        }
}
