/*
 * Gives units buffs from rows made for these tests and checks the figures, damage and states that
 * follow. SetUp adds the rows before it stages the fight; Give then hands out a buff in the name
 * of Left(1), and Update lets the buffs of Right(1) age without running the fight. One update is a
 * step of 0.02 seconds, so 50 of them make a second. Each test depends on the numbers in the rows,
 * so a changed row changes what is expected below.
 */
#include "config/tables/buff_new.pb.h"
#include "proto/Enums.pb.h"
#include "tests/battle/support/FightFixture.h"

namespace {

// Ids of the rows below.
enum { Burn = 9001, Weaken, Ward, Wall, Guard, Freeze, Petrify, Curse, Immune };

struct BuffsTest : FightFixture {
    void SetUp() override {
        AddRows<Config::buff_new>(R"(
            records { id: 9001 effect_type: 1 effect_param1: 10 duration: 1.9 max_stack: 2
                      buff_or_debuff: 1 particle: "0" }
            records { id: 9002 effect_type: 5 effect_param1: 2 effect_param2: 10 duration: 1
                      max_stack: 3 buff_or_debuff: 1 particle: "0" }
            records { id: 9003 effect_type: 7 effect_param1: 30 duration: 9 particle: "0" }
            records { id: 9004 effect_type: 7 effect_param1: 50 duration: 9 particle: "0" }
            records { id: 9005 effect_type: 9 effect_param1: 40 duration: 9 particle: "0" }
            records { id: 9006 effect_type: 3 buff_status: 1 duration: 0.5 particle: "0" }
            records { id: 9007 effect_type: 3 buff_status: 2 duration: 0.2 particle: "0" }
            records { id: 9008 effect_type: 4 effect_param1: 2 effect_param2: 10 max_stack: 3
                      particle: "0" }
            records { id: 9009 effect_type: 10 effect_param1: 1 duration: 9 particle: "0" })");
        Stage("rusk-3 lv 20, pell-3 lv 20 | capling boss lv 20");
    }
    bool Give(int32_t id, Hero& to) { return to.buffs.addBuff(Left(1), id); }
    static float Attack(Hero& hero) {
        return hero.buffs.getBuffChangeValueFloat(Msg::EHeroPropertyType_ATK);
    }
    // Moves nothing but the buffs of Right(1): buffs given to anyone else don't age by it.
    void Update(int steps) {
        while (steps-- > 0) Right(1).buffs.update();
    }
};

}  // namespace

TEST_F(BuffsTest, StacksGrowToTheirMostAndAreGivenBackWhole) {
    // Each stack takes a tenth, and the fourth finds the most of 3 reached. The 40 updates between
    // them are fewer than the 50 that Weaken lasts, so the stacks live on only because each gift
    // starts the time anew.
    for (float change : {-0.1f, -0.2f, -0.3f, -0.3f}) {
        Update(40);
        Give(Weaken, Right(1));
        EXPECT_FLOAT_EQ(Attack(Right(1)), change);
    }
    // The last gift runs out at update 50, and then all three stacks go at once.
    Update(49);
    EXPECT_FLOAT_EQ(Attack(Right(1)), -0.3f);
    Update(1);
    EXPECT_EQ(Attack(Right(1)), 0);
    EXPECT_TRUE(Right(1).buffs.List().empty());
}

// Curse has no duration in its row. After 1000 updates, 20 seconds, it is still there, but it has
// taken nothing off the attack in spite of its amount and its most of 3 stacks.
TEST_F(BuffsTest, ABuffWithoutAnEndHasNoStacks) {
    Give(Curse, Right(1));
    Update(1000);
    EXPECT_EQ(Attack(Right(1)), 0);
    EXPECT_EQ(Right(1).buffs.List().size(), 1u);
}

// After 0.95 and after 1.9 seconds, when it ends.
TEST_F(BuffsTest, DamageComesInTicks) {
    Give(Burn, Right(1));
    std::string ticks;
    for (int step = 1; step <= 100; ++step) {
        const float before = Right(1).health.CurrentHp();
        Update(1);
        if (Right(1).health.CurrentHp() < before) ticks += std::to_string(step) + " ";
    }
    // 0.95 seconds are 47.5 steps, so the first tick comes at step 48; 1.9 seconds are exactly 95.
    // The loop goes on to 100 to see that no third one follows.
    EXPECT_EQ(ticks, "48 95 ");
}

TEST_F(BuffsTest, ShieldsAbsorbOneAfterAnother) {
    // Shields are measured by the attack of the one who gave them: Ward holds 0.3 of it and Wall
    // 0.5. The blow of 0.6 uses up Ward and 0.3 of Wall, so of the next 0.3 the last 0.1 gets
    // through. The used-up shields leave the list at the next update.
    const float attack = Left(1).figures.atkWithBuffs();
    auto& buffs = Right(1).buffs;
    Give(Ward, Right(1)), Give(Wall, Right(1));
    EXPECT_EQ(buffs.getDamagePassShield(0.6f * attack), 0);
    EXPECT_NEAR(buffs.getDamagePassShield(0.3f * attack), 0.1f * attack, 0.01f * attack);
    Update(1);
    EXPECT_TRUE(buffs.List().empty());
}

TEST_F(BuffsTest, WhoeverGuardsTakesAShare) {
    auto& buffs = Left(2).buffs;
    Give(Guard, Left(2));
    const float before = Left(1).health.CurrentHp();
    // Guard passes 40 of 100 on to Left(1), who gave it, and leaves 60 for its bearer.
    EXPECT_FLOAT_EQ(buffs.getDamagePassShareBuff({.amount = 100, .attacker = &Right(1)}), 60);
    EXPECT_FLOAT_EQ(before - Left(1).health.CurrentHp(), 40);
    EXPECT_EQ(buffs.getDamagePassShareBuff({.amount = 100}), 100) << "nobody has struck";
}

TEST_F(BuffsTest, TheImmuneRefuseWhatTheyAreImmuneTo) {
    Give(Immune, Right(1));
    // The 1 in the row of Immune is the buff_status of Freeze; Petrify has 2 and is let in.
    EXPECT_FALSE(Give(Freeze, Right(1)));
    EXPECT_TRUE(Give(Petrify, Right(1)));
    EXPECT_TRUE(Right(1).buffs.IsHeld());
}

TEST_F(BuffsTest, WhatEndsAndIsGivenAgainInOneStepIsFresh) {
    Give(Weaken, Right(1)), Give(Weaken, Right(1));
    // Takes off both stacks with no update before the next gift. A leftover of the old buff would
    // show afterwards as a change other than one fresh stack.
    Right(1).buffs.removeMultiBuff(1, 0);  // at least one
    EXPECT_EQ(Attack(Right(1)), 0);
    Give(Weaken, Right(1));
    Update(10);
    EXPECT_FLOAT_EQ(Attack(Right(1)), -0.1f);
}

// Given, extended and taken off by chance: nothing is left in the end.
TEST_F(BuffsTest, FiguresComeBackWhateverHappens) {
    auto& unit = Right(1);
    engine::Dice dice(7);
    for (int i = 0; i < 100000; ++i) {
        // Picks from 9002 to 9009, all but Burn, which would wear the unit down. The dice have a
        // fixed seed, so each run has the same order of events.
        const auto id = Burn + 1 + static_cast<int32_t>(dice.Below(8));
        // Three of the twenty numbers do something, so most updates just let time pass and buffs
        // can also end by themselves.
        const auto what = dice.Below(20);
        if (what == 0) Give(id, unit);
        if (what == 1) unit.buffs.removeMultiBuff(1, 1);
        if (what == 2) unit.buffs.addBuffTime(id, 0.3f);
        unit.buffs.update();
    }
    unit.buffs.removeAllBuffs(true);
    Update(1);
    // Compared exactly: adding and taking off thousands of times mustn't leave even a rounding
    // error.
    EXPECT_EQ(Attack(unit), 0);
    EXPECT_FALSE(unit.buffs.IsHeld());
    EXPECT_TRUE(unit.buffs.List().empty());
}
