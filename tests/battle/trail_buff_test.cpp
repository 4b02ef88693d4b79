/*
 * Checks the buffs of the trial: standing ones that change figures, and those that answer an event
 * such as a blow, a cast or the start of a fight. A test writes a buff as a table row, has it held
 * by its id, and then either reads the sums or reports the event itself. All four units have the
 * same plain figures and no talents, so each change in health or energy can be traced to the buff.
 * The fight must count as a trial, or the buffs held do nothing.
 */
#include "battle/calc/TrailBuff.h"
#include "config/tables/trail_buff.pb.h"
#include "proto/Enums.pb.h"
#include "tests/battle/support/FightFixture.h"
#include "tests/battle/support/PlainData.h"

namespace {

// Two against two, each with 1000 health and an attack of 100.
struct TrailBuffTest : FightFixture {
    TrailBuffTest() {
        Stage("rusk-3 @1, pell-3 @2 | capling @1, capling @2");
        // Standing buffs count and others fire in this state; in the PVP state set further down
        // they do neither.
        fight().Assume(player::FightState{Msg::EBattleType_Trail, player::FightPhase::Fighting});
        for (auto side : {&fight().left, &fight().right})
            for (auto hero : side->Units()) {
                MakePlain(*hero);
                // Talents would answer the same blows and blur the numbers.
                hero->talents.Clear();
            }
    }
    battle::TrailBuff& trail() { return fight().calc.trailBuff; }
    // It is the only one then.
    void Hold(const std::string& row) {
        // Buffs held earlier in the test would answer as well, so they go first.
        trail().ClearTrailBuff();
        Add(row);
    }
    void Add(const std::string& row) {
        // Each row gets a new id, beginning with 9001, so that a row added later can't be mistaken
        // for an earlier one.
        AddRows<Config::trail_buff>("records { id: " + std::to_string(++_id) + " " + row + " }");
        trail().AddTrailBuff(_id);
    }
    // What all four have now.
    std::string Health() {
        std::string health;
        // Left before right, each in the order of its units, and rounded, so "550 500 500 500 "
        // means that the first on the left gained 50.
        for (auto side : {&fight().left, &fight().right})
            for (auto hero : side->Units())
                health += std::to_string(std::lround(hero->health.CurrentHp())) + " ";
        return health;
    }

 private:
    int32_t _id = 9000;
};

}  // namespace

TEST_F(TrailBuffTest, StandingOnesAddUpWhileTheTrialIsFought) {
    // Type 3 raises damage and type 4 lowers it. The next fields say whose damage it is, and for
    // which camp or class.
    const std::string raise = "type: 1 effect_type: 3 ", lower = "type: 1 effect_type: 4 ";
    Add(raise + "type_param1: 1 effect_param2: 10");
    Add(raise + "type_param1: 1 effect_param2: 5");
    Add(raise + "type_param1: 3 type_param2: 2 effect_param2: 30");
    Add(raise + "type_param1: 5 type_param2: 4 effect_param2: 20");
    Add(raise + "type_param1: 2 effect_param2: 50");  // nobody helps the enemy
    Add(lower + "type_param1: 2 effect_param2: 10");
    Add(lower + "type_param1: 4 type_param2: 2 effect_param2: 20");
    Add("type: 1 effect_type: 1 type_param1: 1 effect_param1: 2 effect_param2: 8");
    Add("type: 1 effect_type: 2 type_param1: 2 effect_param1: 3 effect_param2: 6");
    Add("type: 1 effect_type: 5 type_param1: 1 effect_param2: 20");
    // This row comes from the game's own tables and brings the second 8 % of attack in the sum
    // below.
    trail().AddTrailBuff(1);
    trail().AddTrailBuff(123456);  // no such

    // Asks again at each call, so the same list serves for the trial, for another kind of fight
    // and for no buffs.
    const auto all = [this] {
        const auto& held = trail();
        return std::vector<float>{
            held.GetOwnDamageChange(Msg::ECampType_Water),
            held.GetOwnDamageChange(Msg::ECampType_Fire),
            held.GetOwnDamageChangeAgainstClass(Msg::TClassesType(4)),
            held.GetEnemyDamageChange(Msg::ECampType_Water),
            held.GetEnemyDamageChange(Msg::ECampType_Fire),
            held.GetOwnBaseStatChange(Msg::EHeroPropertyType_ATK),
            held.GetEnemyBaseStatChange(Msg::EHeroPropertyType_DEF),
            held.GetCampAdvantageChange(),
        };
    };
    using testing::Each;
    // Water has 10 + 5 = 15 %, and Fire gets 30 more, so 45 %. The enemy loses 10 % in general and
    // 20 more with Fire, so 30 %. Attack is 8 + 8 = 16 %. The raise of 50 shows up nowhere.
    const std::vector<float> expected{0.15f, 0.45f, 0.2f, -0.1f, -0.3f, 0.16f, -0.06f, 0.2f};
    EXPECT_THAT(all(), testing::Pointwise(testing::FloatNear(1e-6f), expected));
    // The buffs are still held, but outside the trial each of them counts as 0.
    fight().Assume(player::FightState{Msg::EBattleType_PVP, player::FightPhase::Fighting});
    EXPECT_THAT(all(), Each(0));
    // Back to the trial first, so that the zeros now come from clearing and not from the kind of
    // fight.
    fight().Assume(player::FightState{Msg::EBattleType_Trail, player::FightPhase::Fighting});
    trail().ClearTrailBuff();
    EXPECT_THAT(all(), Each(0));
}

// 1 attacks 1 for 100, of which 50 % answer.
TEST_F(TrailBuffTest, EachEffectReachesItsTargets) {
    struct Case {
        const char *row, *health;
    };
    // 50 % of the blow of 100 is 50, which heals or hurts; effect 10 takes its 50 % from the full
    // health of 1000, so 500 becomes 1000. Asking for 9 foes where two stand hits each of them
    // once. The last two rows change nobody's health.
    for (auto [row, health] : {
             Case{"target_type: 1 effect_type: 11", "550 500 500 500 "},
             {"target_type: 4 effect_type: 8", "500 500 450 500 "},
             {"target_type: 5 effect_type: 8", "500 500 450 450 "},
             {"target_type: 6 target_num: 1 effect_type: 8", "500 500 500 450 "},
             {"target_type: 6 target_num: 9 effect_type: 8", "500 500 450 450 "},
             {"target_type: 2 effect_type: 10", "1000 1000 500 500 "},
             {"target_type: 3 target_num: 1 effect_type: 6", "500 550 500 500 "},
             {"target_type: 7 effect_type: 10", "500 500 500 500 "},
             {"target_type: 1 effect_type: 13", "500 500 500 500 "},
         }) {
        // Half of the full health leaves room to go both up and down, and undoes the row before.
        for (auto side : {&fight().left, &fight().right})
            for (auto hero : side->Units()) hero->health.SetCurrentHp(500);
        Hold(std::string("type: 2 type_param1: 1 type_param2: 100 effect_param2: 50 ") + row);
        // The first value is for the chance and the others choose among units. 0.99 picks the last
        // one, so a single random target is number 2.
        fight().dice.SetNext({0, 0.99f, 0.99f});
        trail().TriggerOnAttacked(Right(1), Left(1), 100);
        EXPECT_EQ(Health(), health) << row;
    }
}

TEST_F(TrailBuffTest, GivesBuffsToThoseWhoStand) {
    Hold("type: 2 type_param1: 3 target_type: 2 effect_type: 9 effect_param1: 23110");
    // It has been told to rise but no step has passed, so it doesn't stand yet and must get no
    // buff, though the buff is for the whole side.
    Left(2).health.Revive(0.5f);
    trail().TriggerOnSkillCast(Left(1), nullptr);
    EXPECT_EQ(Left(1).buffs.List().size(), 1u);
    EXPECT_TRUE(Left(2).buffs.List().empty());
}

TEST_F(TrailBuffTest, AttacksAreAnsweredByChance) {
    // Starts from 0 energy with a new buff each time, so the result is either 5 for an answer or 0
    // for none.
    const auto energy = [this](int32_t chance, float draw) {
        Left(1).energy.SetCurPower(0);
        Hold("type: 2 type_param1: 2 target_type: 1 effect_type: 7 effect_param2: 5 type_param2: " +
             std::to_string(chance));
        fight().dice.SetNext({draw});
        trail().TriggerOnNormalAttack(Left(1), Right(1), 10);
        return Left(1).energy.CurPower();
    };
    // Even the lowest draw doesn't beat a chance of 0. With 20 % the line lies between 0.195 and
    // 0.205.
    EXPECT_EQ(energy(0, 0), 0);
    EXPECT_EQ(energy(20, 0.195f), 5);
    EXPECT_EQ(energy(20, 0.205f), 0);
    EXPECT_EQ(energy(100, 0.999f), 5);
    // A chance of 100 % doesn't help outside the trial.
    fight().Assume(player::FightState{Msg::EBattleType_PVP, player::FightPhase::Fighting});
    EXPECT_EQ(energy(100, 0), 0);
}

TEST_F(TrailBuffTest, SavesTheWeakOnlySoOften) {
    Hold(
        "type: 2 type_param1: 4 type_param2: 50 target_type: 1 effect_type: 10 effect_param2: 30 "
        "limit: 2");
    // The buff answers within TakeDamage, so the health returned already includes its help.
    const auto hurt = [this](float amount) {
        Left(1).health.TakeDamage({.amount = amount, .attacker = &Right(1)});
        return Left(1).health.CurrentHp();
    };
    // Exactly 50 % isn't below 50 %. Then 500 - 100 = 400 gets 30 % of 1000 and makes 700, and 700
    // - 300 = 400 makes 700 again. The limit of 2 is now used up, so the last blow leaves 400.
    EXPECT_EQ(hurt(500), 500) << "not below it";
    EXPECT_EQ(hurt(100), 700);
    EXPECT_EQ(hurt(300), 700);
    EXPECT_EQ(hurt(300), 400);
}

TEST_F(TrailBuffTest, TheFallenStandUpAsOftenAsItSays) {
    Hold("type: 2 type_param1: 5 target_type: 1 effect_type: 12 effect_param2: 40 limit: 1");
    const auto strike = [this] {
        // Far more than the health of 1000, so each strike is deadly unless the buff steps in.
        Left(1).health.TakeDamage({.amount = 5000, .attacker = &Right(1)});
    };
    strike();
    EXPECT_TRUE(Left(1).life.isFeigningDeath());
    // Ends the time of lying at once, with 40 % of 1000 health. The limit of 1 is spent by then,
    // so the next strike kills for good.
    Left(1).health.ReviveNow();
    EXPECT_EQ(Left(1).health.CurrentHp(), 400);
    strike();
    EXPECT_TRUE(Left(1).life.isDead());
}

// It has no limit there, and its strongest unit is asked.
TEST_F(TrailBuffTest, EachFightBeginsWithIt) {
    // An attack of 200 against 100 makes 2 the strongest, so the buff's own unit is 2 and the
    // energy goes there, not to 1.
    Left(2).baseData = std::make_shared<PlainData>(PlainFigures{.attack = 200});
    Hold("type: 2 type_param1: 6 target_type: 1 effect_type: 7 effect_param2: 5 limit: 1");
    // 5 is added at each start. A limit of 1 that counted here would leave it at 5 the second
    // time.
    for (int32_t energy : {5, 10}) {
        fight().SetBattleStarted(true);
        EXPECT_EQ(Left(1).energy.CurPower(), 0);
        EXPECT_EQ(Left(2).energy.CurPower(), energy);
        fight().SetBattleStarted(false);
    }
}

TEST_F(TrailBuffTest, BeginsWithWhatThePlayerHolds) {
    player.trail->TrailBuffs = {3};
    // Loading twice must not add twice: 6 % stays 0.06 and doesn't become 0.12.
    for (int again = 0; again < 2; ++again) {
        trail().InitTrailBuff();
        EXPECT_FLOAT_EQ(trail().GetOwnDamageChange(Msg::ECampType_Fire), 0.06f);
    }
}
