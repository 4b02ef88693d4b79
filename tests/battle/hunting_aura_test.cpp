/*
 * Checks how heroes placed as helpers raise the base figures of those who fight the hunting boss.
 * Aura rows and a helper are set up, the aura is initialised, and its bonus is then read by
 * property and class.
 */
#include "battle/calc/HuntingAura.h"
#include "config/tables/aura_hunting.pb.h"
#include "proto/Copies.pb.h"
#include "proto/Enums.pb.h"
#include "tests/battle/support/FightFixture.h"

struct HuntingAuraTest : FightFixture {};

// One for all and one for their own class, while the dragon is fought.
TEST_F(HuntingAuraTest, HelpersRaiseTheFiguresOfThoseWhoFightTheDragon) {
    Stage("rusk-3 lv 20, pell-3 lv 20 | capling boss lv 20");
    const auto own = Left(1).Classes(), other = Left(2).Classes();
    ASSERT_NE(own, other);
    AddRows<Config::aura_hunting>(
        "records { id: 991 type: 1 param: 3 num: 1 property_type: 2 property_num: 10 }"
        "records { id: 992 type: 2 param: " +
        std::to_string(own) + " num: 1 property_type: 2 property_num: 5 }");
    // The helper is of the same kind as the first hero, so it counts for the row of that class
    // too.
    AddHero(7, Left(1).baseData->StaticID());
    player.huntingBoss->SetHuntingBossInfo(
        Make<Msg::HuntingBossInfo>("heroesLocationAdd { key: 7 }"));

    auto& aura = fight().calc.huntingAura;
    // Initialising twice must not add up: the bonus stays 0.15 and does not become 0.3.
    for (int again = 0; again < 2; ++again) aura.InitHuntingAura();
    const auto attack = [&](Msg::TClassesType classes) {
        return aura.GetBaseStatBonus(Msg::EHeroPropertyType_ATK, classes);
    };
    EXPECT_EQ(attack(own), 0);
    fight().Assume(player::FightState{Msg::EBattleType_HuntingBoss, player::FightPhase::Fighting});
    // 10 percent for everybody and 5 for the class; the other class gets only the 10.
    EXPECT_FLOAT_EQ(attack(own), 0.15f);
    EXPECT_FLOAT_EQ(attack(other), 0.1f);
    EXPECT_EQ(aura.GetBaseStatBonus(Msg::EHeroPropertyType_DEF, own), 0);
}
