/*
 * Feeds SkillEnergy with seconds through Pass and with taps through Tap, and checks which skill
 * each tap returns and how full the bar is afterwards. SkillEnergy(true) starts empty and is
 * filled by taps, SkillEnergy(false) starts full and is spent by them. The fixture writes its own
 * numbers into the shared rules before each test and reloads them afterwards.
 */
#include "config/LuaFunc.h"
#include "tests/framework/support/FormTest.h"
#include "ui/hub/fight/SkillEnergy.h"

using ui::SkillEnergy;
using enum SkillEnergy::Skill;

namespace {

struct SkillEnergyTest : FormTest {
    SkillEnergyTest() {
        // Thirty at ten a tap makes three taps a whole bar, and one tap a third of it.
        rules.KSkillTapTapMaxPower = 30;
        rules.KSkillTapTapPowerOnce = 10;
        rules.KSkillTapTapPowerRecover = 10;
        rules.KSkillTapTapPowerRecoverAuto = 0;
        rules.KSkillTapTapCD = 0.25f;
        rules.KSkillTapTapPowerRecoverCD = 2;
    }
    // The rules are one instance for the whole process, so without this the numbers set here would
    // reach other tests.
    ~SkillEnergyTest() override { rules.Reload(); }
    static SkillEnergy::Skill TapAfter(SkillEnergy& energy, double seconds) {
        energy.Pass(seconds);
        return energy.Tap();
    }
    config::LuaFunc& rules = config::LuaFunc::instance();
};

}  // namespace

TEST_F(SkillEnergyTest, TapsFillTheBarAndTheNextOneThrowsTheGreatSkill) {
    SkillEnergy energy(true);
    for (int tap = 0; tap < 3; ++tap) {
        EXPECT_FALSE(energy.IsFull());
        EXPECT_EQ(TapAfter(energy, 0.3), Small);
    }
    EXPECT_TRUE(energy.IsFull());
    EXPECT_EQ(TapAfter(energy, 0.1), None) << "too soon after the last one";
    EXPECT_EQ(TapAfter(energy, 0.3), Great);
    // Thirty drains at ten a second, so a tap after 2.9 seconds is too early and one after 3.1
    // finds the bar empty.
    EXPECT_EQ(TapAfter(energy, 2.9), None) << "it drains";
    EXPECT_EQ(TapAfter(energy, 0.2), Small);
    EXPECT_FLOAT_EQ(energy.Share(), 1 / 3.f);
}

TEST_F(SkillEnergyTest, AnIdleBarEmptiesSlowlyButAFullOneStays) {
    rules.KSkillTapTapPowerRecoverAuto = 5;
    SkillEnergy energy(true);
    energy.Tap();
    energy.Pass(1);
    // The tap gave 10 and one idle second took 5.
    EXPECT_FLOAT_EQ(energy.Share(), 5 / 30.f);
    while (!energy.IsFull()) TapAfter(energy, 0.3);
    energy.Pass(60);
    EXPECT_TRUE(energy.IsFull());
}

TEST_F(SkillEnergyTest, OnceSpentItWaitsUntilItIsWhole) {
    rules.KSkillTapTapPowerRecoverAuto = 5;
    SkillEnergy energy(false);
    for (int tap = 0; tap < 3; ++tap) EXPECT_EQ(TapAfter(energy, 0.3), Small);
    // Three taps spent all 30, which need three seconds to come back.
    EXPECT_EQ(TapAfter(energy, 2.9), None);
    EXPECT_EQ(TapAfter(energy, 0.2), Small);
    energy.Pass(1.9);
    EXPECT_FLOAT_EQ(energy.Share(), 20 / 30.f) << "it rests after a tap";
    // This ends the two seconds of rest, 1.9 + 0.2, so the bar grows during the next whole second.
    energy.Pass(0.2);
    energy.Pass(1);
    EXPECT_GT(energy.Share(), 20 / 30.f);
}

TEST_F(SkillEnergyTest, WhoForgetsAFullOneIsReminded) {
    SkillEnergy energy(false);
    energy.Pass(3.1);
    EXPECT_TRUE(energy.IsForgotten());
    energy.Tap();
    EXPECT_FALSE(energy.IsForgotten());
}
