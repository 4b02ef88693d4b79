/*
 * Follows a hero's skill from a full energy bar through the freeze that holds time to the moment
 * the bar empties, and breaks it off at various points. Stage sets the fight, its state and the
 * auto-skill flag, and Run then lets time pass in steps of 0.02 seconds. Energy, isCasting and the
 * skill freeze are read in between: a cast that ends, in whatever way, must also give up the
 * freeze.
 */
#include "config/tables/buff_new.pb.h"
#include "config/tables/skill.pb.h"
#include "tests/battle/support/Duel.h"
#include "tests/battle/support/FightFixture.h"

namespace {

struct CastingTest : FightFixture {
    // Hides the fixture's own Stage, so tests that want other teams call that one by its full
    // name.
    void Stage(bool isAuto) {
        FightFixture::Stage("rusk-3 lv 20 | rusk-3 lv 20");
        fight().Assume(player::FightState{Msg::EBattleType_Event, player::FightPhase::Fighting});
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
    // Below 50 shows that the surplus went too; taking off just a full bar would have left the 50
    // added above.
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
    // Three seconds with a full bar have passed without a cast, so this call is what starts it; a
    // second one is refused while it runs.
    EXPECT_TRUE(hero.casting.CastSkill());
    EXPECT_FALSE(hero.casting.CastSkill());
    Run(1.5);
    EXPECT_FALSE(hero.energy.IsFull());

    // The flag is still off here, yet the right side casts by itself.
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
            // The buff lasts 2 seconds: after 1.5 it still keeps the hero from casting, so the bar
            // is full, and 2.5 more bring him past its end, with time for a whole new cast.
            Run(1.5);
            EXPECT_TRUE(hero.energy.IsFull()) << status << " after " << after;
            EXPECT_FALSE(fight().freeze.IsInSkillFreeze()) << status << " after " << after;
            Run(2.5);
            EXPECT_FALSE(hero.energy.IsFull()) << status << " after " << after;
        }
}

// Its last foe is about to stand up again, and nobody else is there to be hit.
TEST_F(CastingTest, AThrowAtNobodyHoldsNoTime) {
    FightFixture::Stage("fenn-5 lv 20 | capling boss lv 20");
    fight().Assume(player::FightState{Msg::EBattleType_Event, player::FightPhase::Fighting});
    info.set_isautoskill(true);
    Duel(Left(1), Right(1));
    Right(1).health.Revive(0.5f);
    Left(1).energy.SetCurPower(Left(1).energy.fullEnergy());
    Run(0.1);
    EXPECT_TRUE(fight().freeze.IsInSkillFreeze());
    // No hit will come to end the freeze, so it has to end without one within 1.5 seconds of the
    // start.
    Run(1.4);
    EXPECT_FALSE(fight().freeze.IsInSkillFreeze());
}

// Another one's skill may have felled the last foe meanwhile.
TEST_F(CastingTest, TheVictoryEndsTheSkillsThatAreStillCast) {
    Stage(true);
    auto& hero = Left(1);
    hero.energy.SetCurPower(hero.energy.fullEnergy());
    Run(0.1);
    ASSERT_TRUE(hero.casting.isCasting());
    hero.body.PlayVictoryAnimation();
    Run(0.1);
    EXPECT_FALSE(hero.casting.isCasting());
    EXPECT_FALSE(fight().freeze.IsInSkillFreeze());
}

// On whichever place he is made: each fight has a new one.
TEST_F(CastingTest, TheLeaderBringsTheTalentsOfTheCampSkill) {
    FightFixture::Stage("wayfarer-1 | capling");
    EXPECT_TRUE(Left(1).casting.GodSkillTalent());
}

// From the player's hand at as many as the skill and his talents say.
TEST_F(CastingTest, TheCampSkillFliesAtMoreWithTalents) {
    AddRows<Config::skill>(
        "records { id: 99 level: 1 target_type: 6 target_number: 1 range: [5, 0]"
        " effect_type: 5 effect_param1: 10 effect_param2: 0 effect_cond_type: 0"
        " effect_cond_param: 0 effect_chance: 0 effect_target_type: 0"
        " effect_target_num: 0 effect_particle: '0' }");
    // The skill aims at one target, and with the talent at two of the three foes, which leaves one
    // to show that it stops there.
    for (int more : {0, 1}) {
        FightFixture::Stage("rusk-3 | capling, capling, capling");
        fight().Assume(player::FightState::None);
        for (auto foe : fight().right.Units()) foe->energy.SetCurPower(50);
        auto& casting = Left(1).casting;
        casting.RefreshGodSkillTalent({});
        casting.GodSkillTalent()->ExtraGodSkillTargetCount = more;
        casting.CastGodSkill(99, "上帝技能粒子/火球", {0, 3, -5}, false);
        Run(3);
        // A foe hit once stands at 40, the 50 set above less the row's 10.
        EXPECT_EQ(std::ranges::count_if(fight().right.Units(),
                                        [](Hero* foe) { return foe->energy.CurPower() == 40; }),
                  1 + more);
    }
}
