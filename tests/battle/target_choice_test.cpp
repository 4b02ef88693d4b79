/*
 * Checks whom a skill reaches for each kind of target, and what it does when it has no target of
 * its own. The same caster and Reach are asked twice, once for the units that the particle flies
 * to and once for those that the effect works on, as the two can differ. Wounds, places and
 * prepared dice values make every answer in the table a fixed one. The second test compares
 * distances instead, and takes units out of the choice by letting them lie down.
 */
#include "battle/calc/TargetChoice.h"
#include "proto/Enums.pb.h"
#include "tests/battle/support/FightFixture.h"

using battle::GetSkillEffectTargets;
using battle::GetSkillParticleTargets;
using battle::Reach;

namespace {

constexpr const char* KTeams =
    "wayfarer-1 @1, rusk-3 @2, pell-3 @5 | capling @1, capling @2, capling @4, capling @5";

}  // namespace

// Half of the other side is wounded: 2 more than 5. Of the own side 5 more than 1.
TEST_F(FightFixture, EachSkillReachesWhomItsTypeNames) {
    Stage(KTeams);
    const auto wound = [](Hero& hero, float share) {
        hero.health.SetCurrentHp(hero.figures.MaxHp() * share);
    };
    // Shares of health decide the rows about the weakest: on the right 2 has 10 % and 5 has 50 %,
    // on the left 5 has 20 % and 1 has 40 %. The others are unhurt.
    wound(Right(2), 0.1f);
    wound(Right(5), 0.5f);
    wound(Left(5), 0.2f);
    wound(Left(1), 0.4f);
    auto& caster = Left(5);
    // Place 4 is neither wounded nor in front, so a 4 in the rows for the current target can only
    // come from this line.
    caster.targets.SetNormalAttackTarget(&Right(4));

    using enum Msg::TSkillTargetType;
    struct Case {
        Msg::TSkillTargetType type;
        const char *fliesTo, *worksOn;
    };
    // The strings hold places, in the order in which the units are chosen. An area skill has no
    // unit to fly to, hence its empty first string, and a type that doesn't exist reaches nobody.
    for (auto [type, fliesTo, worksOn] : {
             Case{ESkillTargetType_NULL, "", ""},
             {ESkillTargetType_CurrentTarget, "4", "4"},
             {ESkillTargetType_Self, "5", "5"},
             {ESkillTargetType_AOERandomEnemyBySelf, "", "1 2"},
             {ESkillTargetType_AOERandomTeammateBySelf, "", "5 1"},
             {ESkillTargetType_AOELineRangeBySelf, "", "1 2"},
             {ESkillTargetType_RandomEnemy, "1 2", "1 2"},
             {ESkillTargetType_LowerHpTeammate, "5 1", "5 1"},
             {ESkillTargetType_LowerHpEnemy, "2 5", "2 5"},
             {ESkillTargetType_BackEnemy, "4 5", "4 5"},
             {ESkillTargetType_FrontEnemy, "1 2", "1 2"},
             {ESkillTargetType_RandomEnemyByTarget, "4", "1 2"},
             {ESkillTargetType_BackTeammate, "5 1", "5 1"},
             {ESkillTargetType_FrontTeammate, "1 2", "1 2"},
             {ESkillTargetType_LowerHpTeammateExceptSelf, "1 2", "1 2"},
             {ESkillTargetType_RoleSelf, "1", "1"},
             {Msg::TSkillTargetType(99), "", ""},
         }) {
        // Two units at most, though more may fit: of four foes, RandomEnemy gives "1 2".
        const Reach reach{type, 2, 100, 100};
        // A random choice takes a draw for each unit: 0 picks 1, and then 0 picks 2 from the rest.
        // Both calls need their own pair, or the second would go on with whatever the first left.
        fight().dice.SetNext({0, 0});  // the first of those who are left
        EXPECT_EQ(Places(GetSkillParticleTargets(caster, reach)), fliesTo) << type;
        fight().dice.SetNext({0, 0});
        EXPECT_EQ(Places(GetSkillEffectTargets(caster, reach)), worksOn) << type;
    }
    // Types that don't roll leave their values behind, so these are cleared at the end.
    fight().dice.SetNext({});
}

TEST_F(FightFixture, ASkillWithoutATargetGoesToTheNearestWhoStands) {
    Stage(KTeams);
    auto& caster = Left(1);
    // No normal attack target was set in this test, so the current target is missing and the
    // fallback is used.
    const Reach one{Msg::ESkillTargetType_CurrentTarget, 1};
    auto nearest = GetSkillEffectTargets(caster, one);
    ASSERT_EQ(nearest.size(), 1);
    const auto away = [&](const Hero* foe) {
        return glm::distance(foe->body.Position(), caster.body.Position());
    };
    // Compares with each foe, so the test holds wherever the stage puts them.
    for (auto foe : fight().right.Units()) EXPECT_LE(away(nearest[0]), away(foe));

    // Whoever feigns death is passed over. With one lying another is chosen, and with all lying
    // the result is empty, not the nearest of them.
    nearest[0]->life.SetFeigningDeath(true);
    EXPECT_NE(GetSkillEffectTargets(caster, one), nearest);
    for (auto foe : fight().right.Units()) foe->life.SetFeigningDeath(true);
    EXPECT_TRUE(GetSkillEffectTargets(caster, one).empty());
}
