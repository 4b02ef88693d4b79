/*
 * Reads skill, pet skill and talent records into effects and runs them on a staged fight. The
 * first tests go through the config tables; SkillEffects then builds skills from short rows, and
 * its Cast clears the right side's energy, queues the draws, lets the hero at place 5 execute the
 * skill and returns the energies, which tell whom it reached. Effects run in order, each on what
 * the earlier ones left. The last test lets the tables' skills loose on the same two teams,
 * renewed whenever one has fallen.
 */
#include "battle/calc/Effects.h"

#include <algorithm>
#include <cmath>

#include "battle/calc/TargetChoice.h"
#include "config/tables/pet_skill.pb.h"
#include "config/tables/skill.pb.h"
#include "config/tables/talent.pb.h"
#include "proto/Enums.pb.h"
#include "tests/battle/support/FightFixture.h"
#include "tests/battle/support/HitTexts.h"

using config::CfgMgr;

TEST_F(FightFixture, EverySkillAndTalentCanBeRead) {
    const auto readAll = [](const auto& table) {
        for (auto& record : table->records())
            EXPECT_EQ(battle::EffectsOf(record).size(), size_t(record.effect_type_size()));
        // An empty table would pass the loop above without a single check.
        EXPECT_GT(table->records_size(), 0);
    };
    readAll(CfgMgr::GetTable<Config::skill>());
    readAll(CfgMgr::GetTable<Config::pet_skill>());
    readAll(CfgMgr::GetTable<Config::talent>());
}

// The numbers of later effects appear a moment after the blow.
TEST_F(FightFixture, ASkillThatDoesDamageBeginsWithIt) {
    // Skills without damage are left out, and so are empty lists, for which there would be no
    // first entry to ask for.
    for (auto& skill : CfgMgr::GetTable<Config::skill>()->records())
        if (std::ranges::find(skill.effect_type(), Msg::EEffectType_Damage) !=
            skill.effect_type().end())
            EXPECT_EQ(skill.effect_type(0), Msg::EEffectType_Damage) << skill.id();
}

TEST_F(FightFixture, AListThatIsTooShortNamesItsRecord) {
    Config::skill_Record skill;
    skill.set_id(1701);
    skill.add_effect_type(Msg::EEffectType_Damage);
    try {
        battle::EffectsOf(skill);
        FAIL();
    } catch (const engine::Error& error) {
        EXPECT_STREQ(error.what(), "effects of skill 1701: no entry 0 in a list of 0");
    }
}

namespace {

// Rows of a skill on the other lists' defaults.
struct Row {
    Msg::TEffectType type;
    int32_t param1 = 0, param2 = 0, chance = 0, targetType = 0, targetNum = 0;
    Msg::TEffectCondType condition = Msg::EEffectCondType_NULL;
    int32_t conditionParam = 0;
};

Config::skill_Record SkillOf(const std::vector<Row>& rows) {
    Config::skill_Record skill;
    // All lists grow together, since EffectsOf throws on one that is shorter than the types.
    for (auto& row : rows) {
        skill.add_effect_type(row.type);
        skill.add_effect_param1(row.param1);
        skill.add_effect_param2(row.param2);
        skill.add_effect_chance(row.chance);
        skill.add_effect_target_type(row.targetType);
        skill.add_effect_target_num(row.targetNum);
        skill.add_effect_cond_type(row.condition);
        skill.add_effect_cond_param(row.conditionParam);
        skill.add_effect_particle("0");
    }
    return skill;
}

struct SkillEffects : FightFixture {
    static constexpr const char* KTeams =
        "old-brine-5 @1, rusk-3 @5 | capling @1, capling @2, capling @5";
    SkillEffects() { Stage(KTeams); }
    // Energy of the right side afterwards, by place.
    std::string Cast(const std::vector<Row>& rows, std::vector<float> draws) {
        for (auto hero : fight().right.Units()) hero->energy.SetCurPower(0);
        fight().dice.SetNext(std::move(draws));
        fight().calc.ExecuteHeroSkillEffects(SkillOf(rows), Left(5), fight().right.Units());
        // Draws that this cast didn't use must not decide the next one.
        fight().dice.SetNext({});
        std::string energies;
        for (auto hero : fight().right.Units())
            energies += std::to_string(hero->energy.CurPower()) + " ";
        return energies;
    }
};

}  // namespace

// 50 percent are the draws 0 to 50. Whoever is drawn for is drawn for alone.
TEST_F(SkillEffects, ChancesAreDrawnForEachTarget) {
    using enum Msg::TEffectType;
    EXPECT_EQ(Cast({{EEffectType_AddPower, 7}}, {}), "7 7 7 ");
    // 0.505 still passes a chance of 50 and 0.515 doesn't, so the limit lies between them. In the
    // line above, a chance of 0 means a sure effect; in the one below, even the highest draw
    // passes 99.
    EXPECT_EQ(Cast({{EEffectType_AddPower, 7, 0, 50}}, {0.505f, 0.515f, 0}), "7 0 7 ");
    EXPECT_EQ(Cast({{EEffectType_AddPower, 7, 0, 99}}, {1, 1, 1}), "7 7 7 ");
}

// One draw for all of them, and the skill's own targets are left alone.
TEST_F(SkillEffects, AnEffectCanChooseForItself) {
    Left(1).health.SetCurrentHp(1);
    const Row weakest{
        Msg::EEffectType_AddPower, 7, 0, 50, Msg::EEffectTargetType_TeammateHPLowest, 1};
    EXPECT_EQ(Cast({weakest}, {0.6f}), "0 0 0 ");
    EXPECT_EQ(Left(1).energy.CurPower(), 0);
    // The single draw belongs to the first effect, which picks Left(1) for his 1 health; the
    // second has no chance set and goes to the caster.
    Cast({weakest, {Msg::EEffectType_AddPower, 3, 0, 0, Msg::EEffectTargetType_Self}}, {0.5f});
    EXPECT_EQ(Left(1).energy.CurPower(), 7);
    EXPECT_EQ(Left(5).energy.CurPower(), 3);
}

TEST_F(SkillEffects, ALaterEffectSeesWhatAnEarlierOneHasDone) {
    using enum Msg::TEffectType;
    Left(5).health.SetCurrentHp(15);
    for (auto hero : fight().right.Units()) hero->health.SetCurrentHp(10);
    const Row ifWeaker{
        EEffectType_AddPower, 7, 0, 0, 0, 0, Msg::EEffectCondType_TargetHPLessThanSelf};
    // 10 against 15 health lets the 7 in; 7 - 5 - 5 then ends at 0, not below.
    EXPECT_EQ(Cast({ifWeaker, {EEffectType_SubPower, 5}, {EEffectType_SubPower, 5}}, {}), "0 0 0 ");
    HitTexts texts(Right(2));
    // Healed first, the targets are no longer weaker than the caster's 15, so the 7 stays out.
    EXPECT_EQ(Cast({{EEffectType_HealHPPct, 100}, ifWeaker}, {}), "0 0 0 ");
    EXPECT_EQ(Cast({{EEffectType_AddPower, 7}, {EEffectType_SubPower, 5}}, {}), "2 2 2 ");
    EXPECT_THAT(texts.Take(), testing::EndsWith("EnergyGain:7 EnergyLoss:5 "));
}

TEST_F(SkillEffects, ConditionsAskCasterOrTarget) {
    auto &caster = Left(5), &target = Right(2);
    caster.health.SetCurrentHp(50);
    target.health.SetCurrentHp(40);
    using enum Msg::TEffectCondType;
    struct Case {
        Msg::TEffectCondType condition;
        int32_t param;
        bool holds, holdsForNobody;
    };
    // With 40 against the caster's 50, the target has less. Without a target, what asks about it
    // fails, while the unconditional case and the caster's own place still hold: place 5 answers
    // to 2, not to 1 or 3. A condition that isn't known counts as unmet.
    for (auto [condition, param, holds, holdsForNobody] : {
             Case{EEffectCondType_NULL, 0, true, true},
             {EEffectCondType_TargetClasses, target.Classes(), true, false},
             {EEffectCondType_TargetClasses, target.Classes() + 1, false, false},
             {EEffectCondType_TargetStatus, Msg::EBuffStatus_Frozen, false, false},
             {EEffectCondType_TargetHPMoreThanSelf, 0, false, false},
             {EEffectCondType_TargetHPLessThanSelf, 0, true, false},
             {EEffectCondType_TargetDead, 0, false, false},
             {EEffectCondType_FormationLoc, 1, false, false},
             {EEffectCondType_FormationLoc, 2, true, true},
             {EEffectCondType_FormationLoc, 3, false, false},
             {EEffectCondType_EveryHPLostX, 0, false, false},
             {Msg::TEffectCondType(99), 0, false, false},
         }) {
        EXPECT_EQ(battle::IsEffectCondSatisfy(caster, &target, condition, param), holds)
            << condition;
        EXPECT_EQ(battle::IsEffectCondSatisfy(caster, nullptr, condition, param), holdsForNobody)
            << condition;
    }
}

// Whatever the tables hold, on units that fall and stand up meanwhile.
TEST_F(SkillEffects, EverySkillOfTheTablesWorks) {
    const auto table = CfgMgr::GetTable<Config::skill>();
    for (auto& skill : table->records()) {
        // Odd ids are cast from place 1 and even ones from place 5. The hero is looked up anew in
        // each round because staging again below brings new units.
        auto& caster = Left(skill.id() % 2 ? 1 : 5);
        for (auto side : {&fight().left, &fight().right})
            for (auto hero : side->Units()) hero->health.RevertHeroHp();
        const auto targets = battle::GetSkillEffectTargets(caster, battle::ReachOf(skill));
        fight().calc.ExecuteHeroSkillEffects(skill, caster, targets);
        Steps(1);
        for (auto side : {&fight().left, &fight().right})
            for (auto& hero : side->All())
                ASSERT_TRUE(std::isfinite(hero->health.CurrentHp())) << skill.id();
        // A fallen side is staged anew, so the next skill again has both teams to work on.
        if (fight().right.HasFallen() || fight().left.HasFallen()) Stage(KTeams);
    }
}
