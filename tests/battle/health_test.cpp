/*
 * Checks what healing, blows, shields, death and revival do to a unit's health, and what is booked
 * beside it: the statistics of whoever healed or struck, the energy of both sides and the texts
 * shown. The constructor stages the fight and makes the first unit of each side plain, so that
 * results can be worked out in round numbers. Waiting is done in steps of battle time, 50 to a
 * second, and limits are tested shortly before and after they are reached.
 */
#include "battle/units/Health.h"

#include "battle/calc/Blow.h"
#include "config/tables/buff_new.pb.h"
#include "tests/battle/support/FightFixture.h"
#include "tests/battle/support/HitTexts.h"
#include "tests/battle/support/PlainData.h"

using battle::TDamageType;
using battle::THeroType;

namespace {

// Two against two; the first of each side has 1000 health.
struct HealthTest : FightFixture {
    HealthTest() {
        Stage("old-brine-5 @1, rusk-3 @2 | capling @1, capling @2");
        // Only the first of each side are made plain; the second ones keep the figures of their
        // own data.
        for (auto hero : {&Left(1), &Right(1)}) MakePlain(*hero);
    }
};

}  // namespace

TEST_F(HealthTest, HealingStopsAtTheMostAndCountsWhatWasMore) {
    struct Case {
        float health, healing, after, total, effective;
        const char* text;
    };
    for (auto [health, healing, after, total, effective, text] : {
             // From 900 only 100 fit below the most of 1000, yet the total and the text show all
             // 300. A healing of 0.4 counts as 1, while 0 and less change nothing and show no
             // text.
             Case{900, 300, 1000, 300, 100, "Heal:300 "},
             {100, 0.4f, 101, 1, 1, "Heal:1 "},
             {100, 0, 100, 0, 0, ""},
             {100, -5, 100, 0, 0, ""},
         }) {
        HitTexts texts(Right(1));
        Right(1).health.SetCurrentHp(health);
        // Cleared for each case, since the statistics add up.
        Right(2).statistics = {};
        Right(1).health.RestoreHealth(healing, &Right(2), false);
        EXPECT_EQ(Right(1).health.CurrentHp(), after) << healing;
        EXPECT_EQ(Right(2).statistics.totalHealingDone, total) << healing;
        EXPECT_EQ(Right(2).statistics.effectiveHealingDone, effective) << healing;
        EXPECT_EQ(texts.Take(), text) << healing;
    }
    EXPECT_THAT(log, testing::Contains(testing::HasSubstr("奶量不能为负")));
}

// The whole blow counts, also what was more than the unit had left.
TEST_F(HealthTest, ABlowIsCountedForWhoeverDealtIt) {
    auto& killer = Left(1);
    Right(1).health.TakeDamage({.amount = 300, .attacker = &killer, .type = TDamageType::Skill});
    Right(1).health.TakeDamage({.amount = 400, .attacker = &killer, .type = TDamageType::BUFF});
    // Each blow that was survived gives energy to the one who was struck; the killer gets his only
    // for the kill.
    EXPECT_EQ(Right(1).energy.CurPower(), 2 * fight().BeHitPowerUp());
    EXPECT_EQ(Right(1).health.CurrentHp(), 300);
    EXPECT_EQ(killer.energy.CurPower(), 0);

    Right(1).health.TakeDamage({.amount = 5e9f, .attacker = &killer});
    EXPECT_TRUE(Right(1).life.isDead());
    EXPECT_EQ(killer.energy.CurPower(), fight().KillPowerUp());
    auto& done = killer.statistics;
    EXPECT_FLOAT_EQ(done.totalDamageDealt, 5e9f + 700);
    // The blow that kills names no type and is counted as a normal attack.
    EXPECT_FLOAT_EQ(done.normalAttackDamageDealt, 5e9f);
    EXPECT_EQ(done.skillDamageDealt, 700);
    // Damage of type BUFF adds to the skill total, 300 + 400 = 700, but does not compete for the
    // greatest single skill blow.
    EXPECT_EQ(done.maxSkillDamage, 300);
    // The greatest blow is kept within the range of int32_t: 5e9 is more than its 2147483647 and
    // stops there.
    EXPECT_EQ(done.maxNormalAttackDamage, std::numeric_limits<int32_t>::max());

    Right(1).health.TakeDamage({.amount = 10, .attacker = &killer});
    EXPECT_FLOAT_EQ(done.totalDamageDealt, 5e9f + 700);
}

// What a shield takes counts as dealt, and is nothing else: no energy for the one whom it guards.
TEST_F(HealthTest, ShieldsTakeTheirPartFirst) {
    AddRows<Config::buff_new>(
        "records { id: 1 effect_type: 7 effect_param1: 30 duration: 9 particle: '0' }");
    HitTexts texts(Right(1));
    for (auto [damage, shown, loss, power] : {
             std::tuple<int, const char*, int, int>{20, "Absorbed:20 ", 0, 0},
             {50, "Absorbed:30 SkillHit:20 ", 20, fight().BeHitPowerUp()},
         }) {
        Left(1).statistics = {};
        Right(1).health.SetCurrentHp(1000);
        // The first case leaves 10 of the shield. Adding the buff again makes it 30, not 40, as
        // the text of the second case shows.
        Right(1).buffs.addBuff(Right(1), 1);  // 30 percent of an attack of 100
        Right(1).health.TakeDamage({.amount = static_cast<float>(damage),
                                    .attacker = &Left(1),
                                    .type = TDamageType::Skill});
        EXPECT_EQ(texts.Take(), shown);
        EXPECT_EQ(Right(1).health.CurrentHp(), 1000 - loss);
        // The whole blow is booked for the attacker: 30 taken by the shield and 20 by health make
        // 50.
        EXPECT_EQ(Left(1).statistics.skillDamageDealt, damage);
        EXPECT_EQ(Right(1).energy.CurPower(), power);
    }
}

// But the guild counts what was still on its way.
TEST_F(HealthTest, NothingHurtsAfterTheEnd) {
    // The first mode leaves the 1000 untouched, so the second can start from them and end at 1000
    // - 10.
    for (auto [mode, left] :
         {std::pair{Msg::EBattleType_Event, 1000.f}, {Msg::EBattleType_GuildMonster, 990.f}}) {
        fight().StartSpecialBattle(mode);
        fight().EndFight();
        Right(1).health.TakeDamage({.amount = 10});
        EXPECT_EQ(Right(1).health.CurrentHp(), left);
    }
}

TEST_F(HealthTest, FallenMonstersAreRemovedAfterTenSeconds) {
    Right(1).health.Die(true);
    Left(2).health.Die(true);
    Steps(500);
    // After 500 steps, ten seconds, the fallen monster is still there; two steps more and it is
    // gone. The fallen unit on the left stays in its list.
    EXPECT_EQ(fight().right.All().size(), 2);
    Steps(2);
    EXPECT_EQ(fight().right.All().size(), 1);
    EXPECT_EQ(fight().left.All().size(), 2);
}

TEST_F(HealthTest, ARevivedUnitLiesForThreeSeconds) {
    auto& hero = Left(1);
    hero.health.Revive(0.3f);
    EXPECT_FALSE(hero.life.IsStanding());
    hero.health.TakeDamage({.amount = 10});
    // 140 steps are 2.8 seconds, so the unit still lies when ReviveNow ends the wait early. It
    // gets 0.3 of 1000, and the blow it took while lying costs nothing.
    Steps(140);
    hero.health.ReviveNow();  // a boss has fallen
    EXPECT_EQ(hero.health.CurrentHp(), 300);

    // It falls again: the first wait counts no more.
    hero.health.Revive(0.5f);
    Steps(140);
    // The first wait would have ended 10 steps into this one. That the unit still lies after 140
    // shows that it was dropped.
    EXPECT_TRUE(hero.life.isFeigningDeath());
    Steps(12);
    EXPECT_TRUE(hero.life.IsStanding());
    EXPECT_EQ(hero.health.CurrentHp(), 500);

    hero.health.Die(false);
    hero.health.Revive(1);
    // Who is really dead cannot be put into the waiting state any more.
    EXPECT_FALSE(hero.health.IsRevivePending());
}

// However often it is struck in one step, it loses one layer, and it never falls.
TEST_F(HealthTest, TheElderDragonLosesItsLayersOneByOne) {
    struct Ears : battle::Director {
        void OnElderDragonLayerKilled(Hero& dragon) override {
            ++layers;
            // Refilling is left to the director; without it the dragon would not be back at full
            // health for the next layer.
            dragon.health.SetCurrentHp(dragon.figures.MaxHp());
        }
        int layers = 0;
    } ears;
    fight().director = &ears;
    auto& dragon = fight().right.CreateMonster(
        Right(2).baseData->StaticID(), battle::TBodySize::Boss, THeroType::HuntingBoss, 5, 1, {});
    for (int layer = 1; layer <= 2; ++layer) {
        dragon.health.TakeDamage({.amount = 1e12f, .attacker = &Left(1)});
        dragon.health.TakeDamage({.amount = 1e12f, .attacker = &Left(1)});
        Steps(1);
        EXPECT_EQ(ears.layers, layer);
        EXPECT_TRUE(dragon.life.IsStanding());
        EXPECT_EQ(dragon.health.CurrentHpPct(), 1);
    }
    // The ears live only as long as this test body, and the fight must not keep a pointer to them.
    fight().director = &battle::Director::Nobody();
}
