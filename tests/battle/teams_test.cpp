/*
 * Checks that teams written as text are staged and written back unchanged, and that bad places are
 * refused.
 */
#include "battle/testbench/Teams.h"

#include "tests/battle/support/FightFixture.h"

struct TeamsTest : FightFixture {};

// From both together a fight in the log can be fought again.
TEST_F(TeamsTest, AFightReadsAsItIsWrittenAndItsSeedRollsTheSame) {
    constexpr const char* KTeams =
        "rusk-3 lv 20 @1, pell-3 lv 18 tier 2 @5 | capling boss lv 20 grade 1 @1, "
        "capling lv 9 grade 1 @2";
    Stage(KTeams);
    EXPECT_EQ(battle::TextOf(fight()), KTeams);
    // Renew gives the fight's dice a new seed and returns it; other dice made from that seed must
    // draw the same five numbers.
    engine::Dice again(fight().dice.Renew());
    for (int draw = 0; draw < 5; ++draw) EXPECT_EQ(fight().dice.Below(1000), again.Below(1000));
}

TEST_F(TeamsTest, EachUnitNeedsAPlaceOfItsOwn) {
    // A place taken twice, a place that doesn't exist, and ten units for one side.
    for (auto teams : {"rusk-3 @4, pell-3 @4 | capling", "rusk-3 @99 | capling",
                       "rusk-3 | capling, capling, capling, capling, capling, capling, capling, "
                       "capling, capling, capling"})
        EXPECT_THROW(battle::ParseTeams(teams), engine::Error) << teams;
}
