/*
 * Checks the figures that are left of a fight. The tests write them straight into the units, or
 * into messages as a server would send them, and then read what RecordBattleCheckData and
 * FightStatistics make of them.
 */
#include "battle/director/FightStatistics.h"
#include "proto/Records.pb.h"
#include "tests/battle/support/FightFixture.h"

using battle::FightStatistics;
using battle::StatisticsUnit;
using Type = StatisticsUnit::Type;

namespace {

struct StatisticsTest : FightFixture {
    static void Strike(Hero& hero, int32_t hardest) {
        hero.statistics.maxNormalAttackDamage = hardest;
    }
};

}  // namespace

TEST_F(StatisticsTest, TheServerChecksTheLeaderTheHardestBlowAndTheLastFoe) {
    Stage("wayfarer-1 lv 40, rusk-3 lv 38, pell-3 lv 38 | capling boss lv 30, capling lv 30");
    // Builds the data anew at each call, since the tests change the units in between.
    const auto check = [&] { return RecordBattleCheckData(fight(), Right(2)); };
    EXPECT_FALSE(check().has_hero()) << "nobody has struck";
    Strike(Left(1), 90);
    Strike(Left(2), 50);
    Strike(Left(3), 50);
    // The leader's blow stands apart and doesn't compete with those of the heroes, of whom two
    // share the hardest with 50.
    EXPECT_EQ(check().role().maxnormaldamage(), 90);
    EXPECT_EQ(check().hero().id(), Left(2).DyncID()) << "of equal ones the first";
    // This is the unit handed over as the last foe, here the companion at place 2 and not the one
    // staged as a boss.
    EXPECT_EQ(check().boss().level(), 30);
    EXPECT_EQ(check().boss().maxhp(), static_cast<int32_t>(Right(2).figures.MaxHp()));
}

TEST_F(StatisticsTest, TheFallenComeFirstAndEachOnlyOnce) {
    Stage("rusk-3 lv 38, pell-3 lv 38 | capling boss lv 30, capling lv 30");
    // Only whole points are told: 12.9 becomes 12.
    Left(1).statistics.totalDamageDealt = 12.9f;
    FightStatistics statistics;
    Right(2).health.Die(false);
    Steps(1);
    // All still holds the fallen one. He is added by hand first, and the recording that follows
    // must add only the other: two entries, not three.
    statistics.AddEnemyStatistics(*fight().right.All()[1]);
    statistics.RecordSelfStatistics(fight(), true);
    ASSERT_EQ(statistics.OwnStatistics().size(), 2u);
    EXPECT_EQ(statistics.OwnStatistics()[0].damage, 12);
    EXPECT_EQ(statistics.OwnStatistics()[0].unitType, Type::Hero);
    ASSERT_EQ(statistics.EnemyStatistics().size(), 2u);
    EXPECT_TRUE(statistics.EnemyStatistics()[0].isDead);
    EXPECT_FALSE(statistics.EnemyStatistics()[1].isDead);
    EXPECT_EQ(statistics.EnemyStatistics()[1].unitType, Type::Monster);
}

TEST_F(StatisticsTest, AFightThatTheServerDecidedTakesThePlaceOfTheLastOne) {
    FightStatistics statistics;
    const auto unit = [](const char* text) { return Make<Msg::BattleStatisticUnit>(text); };
    // Recorded twice with the same units: one own entry must be left, not two.
    for (int i = 0; i < 2; ++i)
        statistics.RecordStatistics(
            {unit("heroType: EBattleHeroType_Hero staticID: 5 damage: 7 heal: 8 suffer: 9")},
            {unit("heroType: EBattleHeroType_Monster isDead: true"), unit("")});
    ASSERT_EQ(statistics.OwnStatistics().size(), 1u);
    const auto& own = statistics.OwnStatistics()[0];
    EXPECT_EQ(own.unitType, Type::Hero);
    EXPECT_EQ(own.staticID, 5);
    EXPECT_EQ(own.damage, 7);
    EXPECT_EQ(own.heal, 8);
    EXPECT_EQ(own.suffer, 9);
    EXPECT_TRUE(statistics.EnemyStatistics()[0].isDead);
    // An empty message sets no type, and that reads as Role.
    EXPECT_EQ(statistics.EnemyStatistics()[1].unitType, Type::Role);
}
