#include "engine/core/Clock.h"
#include "tests/battle/support/FightFixture.h"

namespace {

struct FreezeTest : FightFixture {
    void SetUp() override {
        Stage("rusk-3 lv 20, pell-3 lv 20 | capling boss lv 20");
        fight().Assume(player::FightState{Msg::EBattleType_Event, player::FightPhase::Fighting});
    }
    void Begin(int32_t location) { fight().freeze.OnHeroSkillFreezeStart(Left(location)); }
    void End(int32_t location) { fight().freeze.OnHeroSkillFreezeEnd(Left(location)); }
    bool Stands() const { return engine::Clock::Scale() == 0; }
};

}  // namespace

TEST_F(FreezeTest, TimeGoesOnWhenTheLastCasterIsReleased) {
    Begin(1), Begin(2), Begin(2);
    EXPECT_EQ(fight().freeze.CastingUnits().size(), 2u);
    End(1);
    engine.RunFor(0.1, 0.02);
    EXPECT_TRUE(Stands());
    End(2);
    engine.RunFor(0.1, 0.02);
    EXPECT_FALSE(Stands());
}

TEST_F(FreezeTest, WhoNeverFinishesIsReleased) {
    fight().pace.SetBattleSpeed(2.5f);
    Begin(1);
    engine.RunFor(1.3, 0.02);
    EXPECT_TRUE(Stands());
    engine.RunFor(0.2, 0.02);  // 3.5 seconds of battle
    EXPECT_EQ(engine::Clock::Scale(), 2.5f);
}

// The player's own pause outlasts the skill, and the check waits for its end.
TEST_F(FreezeTest, APauseStaysUntilThePlayerGoesOn) {
    Begin(1);
    fight().pace.FightPause();
    engine.RunFor(5, 0.02);
    EXPECT_TRUE(fight().freeze.IsInSkillFreeze());
    End(1);
    engine.RunFor(0.1, 0.02);
    EXPECT_FALSE(fight().freeze.IsInSkillFreeze());
    EXPECT_TRUE(Stands());
    fight().pace.FightResume();
    EXPECT_FALSE(Stands());
}

// It has the rest of its time after a pause, however long that was.
TEST_F(FreezeTest, APauseIsNoPartOfACast) {
    Begin(1);
    engine.RunFor(1, 0.02);
    fight().pace.FightPause();
    engine.RunFor(5, 0.02);
    fight().pace.FightResume();
    engine.RunFor(2.4, 0.02);
    EXPECT_TRUE(Stands());
    engine.RunFor(0.2, 0.02);
    EXPECT_FALSE(Stands());
}

// The check of its first one comes in the middle of its second.
TEST_F(FreezeTest, EachCastHasItsWholeTime) {
    Begin(1);
    engine.RunFor(1, 0.02);
    End(1);
    engine.RunFor(2, 0.02);
    Begin(1);
    engine.RunFor(1, 0.02);
    EXPECT_TRUE(Stands());
    engine.RunFor(2.6, 0.02);
    EXPECT_FALSE(Stands());
}

TEST_F(FreezeTest, AFallenCasterHoldsNobody) {
    Left(1).casting.SetCasting(true);
    Begin(1);
    Left(1).health.TakeDamage({.amount = 1e9f, .attacker = &Right(1)});
    engine.RunFor(0.1, 0.02);
    EXPECT_FALSE(Stands());
}

TEST_F(FreezeTest, InWavesNobodyWaitsForASkill) {
    fight().Assume(player::FightState::CampaignFightingMobs);
    Begin(1);
    EXPECT_FALSE(Stands());
}

// Whatever the battle's speed: the field never changes more than three times in a second.
TEST_F(FreezeTest, TheFieldDoesNotFlicker) {
    fight().pace.SetBattleSpeed(2.5f);
    const auto darkness = [&] { return fight().freeze.Darkness(); };
    const auto cast = [&](double seconds) {
        Begin(1);
        engine.RunFor(seconds, 0.02);
        End(1);
    };
    for (int skill = 0; skill < 2; ++skill) {
        cast(0.4);
        EXPECT_GT(darkness(), 0.3f);
        engine.RunFor(0.2, 0.02);
        EXPECT_GT(darkness(), 0.3f);
    }
    engine.RunFor(2, 0.02);
    EXPECT_EQ(darkness(), 0);
    cast(0.02);
    engine.RunFor(0.9, 0.02);
    const float before = darkness();
    EXPECT_GT(before, 0.3f);
    engine.RunFor(0.2, 0.02);
    EXPECT_LT(darkness(), before - 0.1f);  // it fades
    EXPECT_GT(darkness(), 0);
}

// One skill after another: the fight can be seen all the same.
TEST_F(FreezeTest, TheLongerItStaysDarkTheLighterItGets) {
    Begin(1);
    engine.RunFor(0.4, 0.02);
    const float atFirst = fight().freeze.Darkness();
    engine.RunFor(2.5, 0.02);
    EXPECT_GT(fight().freeze.Darkness(), 0);
    EXPECT_LT(fight().freeze.Darkness(), atFirst / 2);
}
