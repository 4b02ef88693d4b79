/*
 * Checks when a unit's talents fire and how standing ones change its figures, on a stage of three
 * units whose own talents are taken away first. Each test teaches units rows made from text, then
 * reports a trigger by hand or reads a bonus back. A fired talent shows in the energy it gives or
 * in the chain of blows it sets off. No step of the fight runs here, so what happens comes from
 * the calls that the test makes.
 */
#include "config/tables/talent.pb.h"
#include "proto/Enums.pb.h"
#include "tests/battle/support/FightFixture.h"

namespace {

struct TalentsTest : FightFixture {
    void SetUp() override {
        Stage("rusk-3 lv 20, pell-3 lv 20 @5 | capling boss lv 20");
        // Talents they bring along could fire too or add to the bonuses, and the numbers below
        // would no longer add up.
        for (auto hero : {&Left(1), &Left(5), &Right(1)}) hero->talents.Clear();
    }
    // A talent with one effect.
    static void Learn(Hero& hero, const std::string& row,
                      const std::string& condition = "effect_cond_type: 0 effect_cond_param: 0") {
        // The condition is joined on last. A row that needs one passes it as the third argument,
        // as the default already fills both of its fields.
        const auto record = std::make_shared<Config::talent_Record>(
            Make<Config::talent_Record>("id: 9001 effect_particle: '0' " + row + " " + condition));
        // The record is in no table, so its owner goes along with the plain pointer.
        hero.talents.AddActivedTalent({record, record.get()});
    }
    // Unit 1 on the left is the one whose talents are asked, with its opposite as the other party.
    void Tell(Msg::TTalentTriggerType what, int32_t param = 0) {
        Left(1).talents.TryTriggerTalentEffect(what, param, &Left(1), &Right(1));
    }
    int32_t Energy() { return Left(1).energy.CurPower(); }
};

// Each firing gives 1 energy, so the energy counts the firings. The space at the end matters, as
// more fields are appended.
constexpr const char* KGainOne =
    "talent_type: 2 effect_type: 4 effect_param1: 1 effect_param2: 0 effect_target_type: 1 "
    "effect_target_num: 0 ";

}  // namespace

TEST_F(TalentsTest, FireBelowTheirHealthByChanceAndOnlySoOften) {
    // Fires below 30 % health, with a chance of 50 %, and twice at most in a fight.
    Learn(Left(1), std::string(KGainOne) +
                       "trigger_type: 8 trigger_param: 30 trigger_change: 50 limit_times: 2");
    Tell(Msg::ETalentTriggerType_SelfHPLower, 30);
    EXPECT_EQ(Energy(), 0) << "not below it";
    // At 29 % the draw of 0.52 fails, while 0.5 and 0 succeed, which gives 0, 1 and 2. The failed
    // draw doesn't use up the limit; the two successes do, so the last two calls change nothing.
    fight().dice.SetNext({0.52f, 0.5f, 0, 0});
    for (int32_t energy : {0, 1, 2, 2, 2}) {
        Tell(Msg::ETalentTriggerType_SelfHPLower, 29);
        EXPECT_EQ(Energy(), energy);
    }
    // The end of a fight resets the count, so the same talent can fire once more and energy goes
    // from 2 to 3.
    fight().SetBattleStarted(false);  // the next fight
    fight().dice.SetNext({0});
    Tell(Msg::ETalentTriggerType_SelfHPLower, 29);
    EXPECT_EQ(Energy(), 3);
}

// A blow that answers each blow.
TEST_F(TalentsTest, ACircleOfTalentsEnds) {
    // Both get so much health that nobody falls, as a death would end the circle before the
    // talents' own bound does.
    for (auto hero : {&Left(1), &Right(1)}) {
        hero->health.SetCurrentHp(1e9f);
        Learn(*hero,
              "talent_type: 2 trigger_type: 4 effect_type: 1 effect_param1: 1 "
              "effect_param2: 0 effect_target_type: 6 effect_target_num: 0");
        Learn(*hero,
              "talent_type: 2 trigger_type: 7 effect_type: 1 effect_param1: 1 "
              "effect_param2: 0 effect_target_type: 2 effect_target_num: 0");
    }
    Left(1).casting.isNextEffectSureCrit = true;
    Tell(Msg::ETalentTriggerType_SelfSkillHit);
    // Getting here at all shows that the chain ends. The depth must be back at 0, or later talents
    // would start as if they were still inside one.
    EXPECT_EQ(fight().calc.talentDepth, 0);
}

// The two bonuses against a class add up, 10 + 15 = 25 %. Of the two for normal attacks 15 % is
// left, not 25 %.
TEST_F(TalentsTest, PassiveOnesAddUpOrReplace) {
    for (auto row : {"effect_type: 16 effect_param1: 2 effect_param2: 10",
                     "effect_type: 16 effect_param1: 2 effect_param2: 15",
                     "effect_type: 18 effect_param1: 10 effect_param2: 0",
                     "effect_type: 18 effect_param1: 15 effect_param2: 0"})
        Learn(Left(1),
              std::string(row) + " talent_type: 1 effect_target_type: 0 effect_target_num: 0");
    const auto& talents = Left(1).talents;
    EXPECT_FLOAT_EQ(talents.GetDamageBonusAgainstClass(Msg::TClassesType(2)), 0.25f);
    EXPECT_EQ(talents.GetDamageBonusAgainstClass(Msg::TClassesType(3)), 0);
    EXPECT_FLOAT_EQ(talents.NormalAttackDamageBonus, 0.15f);
    // The reference still names the same talents, so the bonus read after this is the one that
    // Clear has left.
    Left(1).talents.Clear();
    EXPECT_EQ(talents.NormalAttackDamageBonus, 0);
}

TEST_F(TalentsTest, WoundsAndPlacesChangeFigures) {
    const std::string more =
        "talent_type: 1 effect_type: 10 effect_target_type: 0 effect_target_num: 0 "
        "effect_param2: 5 effect_param1: ";
    Learn(Left(5), more + "2", "effect_cond_type: 6 effect_cond_param: 10");  // each 10 % lost
    Learn(Left(5), more + "3", "effect_cond_type: 5 effect_cond_param: 2");   // in the back row
    Learn(Left(1), more + "3", "effect_cond_type: 5 effect_cond_param: 2");
    const auto& talents = Left(5).talents;
    // 65 % of health is left, so 35 % is lost. That holds three full tens, and 3 times 5 % is
    // 0.15; the remaining 5 % count for nothing.
    Left(5).health.SetCurrentHp(0.65f * Left(5).figures.MaxHp());
    EXPECT_FLOAT_EQ(talents.GetStatBonusByLostHealth(Msg::EHeroPropertyType_ATK), 0.15f);
    // Bonuses that depend on a place are worked out by this scan and read afterwards. Both units
    // know the same talent, but unit 1 stands in front and gets 0.
    for (auto hero : {&Left(1), &Left(5)}) hero->talents.ScanConditionalStatBonuses();
    EXPECT_FLOAT_EQ(talents.GetConditionalStatBonus(Msg::EHeroPropertyType_DEF), 0.05f);
    EXPECT_EQ(Left(1).talents.GetConditionalStatBonus(Msg::EHeroPropertyType_DEF), 0);
}
