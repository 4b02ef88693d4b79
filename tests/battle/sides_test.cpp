/*
 * Checks how a side places its units and what it answers about them: who can be chosen as a
 * target, how much health is left, and when the fallen leave. Damage kills at once, but the lists
 * and the director follow only as the step ends, so the tests deal damage, take a step and then
 * ask.
 */
#include "battle/sides/FormationGrid.h"
#include "config/LuaFunc.h"
#include "tests/battle/support/FightFixture.h"

using battle::TFormationLocType;

namespace {

// Who has no @ takes a free place from 1 on: the left team stands at 1, 2 and 5, the right boss at
// 5 and its companion at 1.
constexpr const char* KTwoTeams =
    "old-brine-5 lv 40, rusk-3 lv 40, pell-3 lv 40 @5 | capling boss lv 30 @5, capling lv 30";

}  // namespace

TEST_F(FightFixture, UnitsStandOnTheirGridsAndFaceEachOther) {
    auto& script = config::LuaFunc::instance();
    // Fixed distances, so that the places below don't depend on the tables.
    script.KHeroFormationSpaceX = 1.5f, script.KHeroFormationSpaceY = 2;
    const battle::Spot anchor{{10, 0, 0}, 90};  // looks along +x, so its right is -z
    struct Case {
        int32_t location;
        battle::GridOf whose;
        float x, z;
    };
    // Place 5 is the anchor itself. Place 1 lies a row ahead, 2 along x, and a column to the left,
    // 1.5 along z. For opponents left and right are swapped, hence -1.5.
    for (auto [location, whose, x, z] : {
             Case{5, battle::GridOf::Squad, 10, 0},
             {1, battle::GridOf::Squad, 12, 1.5f},
             {6, battle::GridOf::Squad, 10, -1.5f},
             {7, battle::GridOf::Squad, 8, 1.5f},
             {1, battle::GridOf::Opponents, 12, -1.5f},
         }) {
        const auto place = battle::GetPosByFormation(location, whose, anchor);
        EXPECT_NEAR(place.x, x, 1e-4) << location;
        EXPECT_NEAR(place.z, z, 1e-4) << location;
    }
}

TEST_F(FightFixture, SidesAnswerWhoCanBeChosen) {
    Stage(KTwoTeams);
    auto& left = fight().left;
    EXPECT_EQ(Places(left.Units()), "1 2 5");
    // The unit that is handed over is left out.
    EXPECT_EQ(Places(left.GetValidTargets(&Left(2))), "1 5");

    Left(1).life.SetFeigningDeath(true);
    EXPECT_EQ(Places(left.GetValidTargets()), "2 5");
    EXPECT_EQ(Places(left.GetTargetsInRange(Left(5).body.Position(), 0.5f)), "5");
    // Nobody stands in the last row, so 5 from the middle comes first and then 2 from the front. 1
    // feigns death and is passed over.
    EXPECT_EQ(Places(left.GetTargetsByPreferredRow(TFormationLocType::Back, 2)), "5 2");
    Left(1).life.SetFeigningDeath(false);
    // 1 and 2 share the front row, so a draw decides between them; it is set to make the answer
    // certain.
    fight().dice.SetNext({0});
    EXPECT_EQ(Places(left.GetTargetsByPreferredRow(TFormationLocType::Front, 1)), "2");
}

// The fallen count on a line: they lie there.
TEST_F(FightFixture, ALineReachesWhoStandsAheadOfIt) {
    Stage(KTwoTeams);
    Right(5).life.SetDead(true);
    const float away = glm::distance(Left(5).body.Position(), Right(5).body.Position());
    Left(5).body.LookAt(Right(5).body.Position());
    // A tenth more than the distance reaches the foe, and a tenth less doesn't.
    EXPECT_EQ(Places(fight().right.GetTargetsInLine(Left(5), away + 0.1f, 0.5f)), "5");
    EXPECT_EQ(Places(fight().right.GetTargetsInLine(Left(5), away - 0.1f, 0.5f)), "");
    Left(5).body.TurnTo(Left(5).body.Yaw() + 180);
    EXPECT_EQ(Places(fight().right.GetTargetsInLine(Left(5), away + 0.1f, 0.5f)), "");
}

TEST_F(FightFixture, TheFallenOfAWaveCountForItsHealth) {
    Stage(KTwoTeams);
    auto& foes = fight().right;
    const float left = Right(5).figures.MaxHp(), most = left + Right(1).figures.MaxHp();
    EXPECT_EQ(foes.HealthShare(), 1);
    Right(1).health.TakeDamage({.amount = 1e9f});
    Steps(1);
    // With foes of 300 and 100 health, the fall of the second leaves 300 / 400 = 0.75. If only the
    // living counted, it would be 1.
    EXPECT_NEAR(foes.HealthShare(), left / most, 0.001);
    Right(5).health.TakeDamage({.amount = 1e9f});
    Steps(1);
    EXPECT_EQ(foes.HealthShare(), 0);
}

// Whoever walks a list when somebody falls must find him there until the step ends.
TEST_F(FightFixture, TheFallenLeaveAfterTheStep) {
    struct Ears : battle::Director {
        void OnUnitDie(Hero& hero) override { heard += std::to_string(hero.CurLocation) + " "; }
        void OnAllHeroesDead() override { heard += "all "; }
        std::string heard;
    } ears;
    Stage(KTwoTeams);
    fight().director = &ears;
    Left(1).targets.SetNormalAttackTarget(&Right(1));

    Right(1).health.TakeDamage({.amount = 1e9f, .attacker = &Left(1)});
    EXPECT_TRUE(Right(1).life.isDead());
    // The attacker loses his target at once, without waiting for the end of the step.
    EXPECT_NE(Left(1).targets.normalAttackTarget(), &Right(1));
    EXPECT_EQ(ears.heard, "");
    Steps(1);
    EXPECT_EQ(Places(fight().right.Units()), "5");

    for (int32_t location : {1, 2, 5}) Left(location).health.TakeDamage({.amount = 1e9f});
    Steps(1);
    // Right(1) left the list after his step, but a side that has fallen as a whole still lists its
    // units.
    EXPECT_EQ(Places(fight().left.Units()), "1 2 5");
    // The first 1 is Right(1); the rest is the left team, and the end of all comes after the last
    // single fall.
    EXPECT_EQ(ears.heard, "1 1 2 5 all ");
    // The ears end with this test, so the fight must let go of them.
    fight().director = &battle::Director::Nobody();
}
