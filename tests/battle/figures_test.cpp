/*
 * Checks the figures a unit fights with: its rates, the share of a blow that its defence takes,
 * the campaign's idle buff and the strength of a hunting boss. A test stages a small fight first,
 * because Left and Right find units by their place in it, and then compares the live figures with
 * values worked out from the base data.
 */
#include "config/LuaFunc.h"
#include "player/Change.h"
#include "player/parts/RoleUnit.h"
#include "proto/Enums.pb.h"
#include "proto/Player.pb.h"
#include "tests/battle/support/FightFixture.h"

using config::LuaFunc;
using player::FightState;
using player::PlayerData;

namespace {

constexpr const char* KTeams = "rusk-3 lv 20 | capling lv 20";

}  // namespace

TEST_F(FightFixture, BaseRatesCountForEverybody) {
    Stage(KTeams);
    auto& script = LuaFunc::instance();
    for (auto hero : {&Left(1), &Right(1)}) {
        const auto& data = *hero->baseData;
        const auto& figures = hero->figures;
        // The script's base values are percentages, hence the division by 100. A GetCampDamage of
        // 1 is a bonus of 0.
        EXPECT_FLOAT_EQ(figures.critWithBuffs(), data.GetCrit(true) + script.KBaseCrit / 100.f);
        EXPECT_FLOAT_EQ(figures.critDamageWithBuffs(),
                        data.GetCritDamage(true) + script.KBaseCritDmage / 100.f - 1);
        EXPECT_FLOAT_EQ(figures.hitWithBuffs(), data.GetHit(true) + script.KBaseHit / 100.f);
        EXPECT_FLOAT_EQ(figures.campAdvantageDamageBonus(), data.GetCampDamage(true) - 1);
    }
}

TEST_F(FightFixture, DefenceTakesAShareOfEachAttack) {
    Stage(KTeams);
    const auto& figures = Right(1).figures;
    const float defence = figures.defWithBuffs(), reduction = figures.damageReduction();
    ASSERT_GT(defence, 0);
    // These numbers fit a share of 5d / (5d + attack): an attack of 5d gives 5/10, one of 15d
    // gives 5/20. The unit's own reduction is added on top.
    EXPECT_NEAR(figures.GetDamageReduce(5 * defence), 0.5f + reduction, 1e-5);
    EXPECT_NEAR(figures.GetDamageReduce(15 * defence), 0.25f + reduction, 1e-5);
    // An attack of 0 gives a share of 1, and the added reduction may not lift it any higher.
    EXPECT_FLOAT_EQ(figures.GetDamageReduce(0), std::min(1 + reduction, 1.f));
}

// It helps the player alone, against the campaign's boss alone, and not with his pace.
TEST_F(FightFixture, TheIdleBuffMakesTheNextBossEasier) {
    Stage(KTeams);
    auto& player = PlayerData::instance();
    player::Change(player.GameConf).MergeFrom(Make<Msg::GameConfig>(R"(
        gameFunctionUnlockCopy { key: 38 value: 0 } idleBuffMaxTimes: 1 idleBuffMaxStack: 3
        idleBuffProperty { key: 2 value: 0.1 } idleBuffProperty { key: 4 value: 0.1 })"));
    player::Change(player.PlayerInfo).mutable_copy()->set_copyid(101);
    const auto attack = [&] { return Left(1).figures.atkWithBuffs(); };
    const float interval = Left(1).figures.normalAttackIntervalWithBuffs();
    const float foe = Right(1).figures.atkWithBuffs();

    fight().Assume(FightState::CampaignFightingMobs);
    // Read while mobs are fought, so that the step to the boss is all that lies between both
    // readings.
    const float before = attack();
    fight().Assume(FightState::CampaignFightingBoss);
    ASSERT_EQ(player.roleUnit->GetIdleBuffStack(), 3);
    // Three stacks of 0.1 each: 1 + 3 * 0.1 = 1.3.
    EXPECT_NEAR(attack(), before * 1.3f, before * 1e-5);
    EXPECT_FLOAT_EQ(Left(1).figures.normalAttackIntervalWithBuffs(), interval);
    EXPECT_FLOAT_EQ(Right(1).figures.atkWithBuffs(), foe);
}

TEST_F(FightFixture, ADragonIsAsStrongAsItsWeekSays) {
    Stage(KTeams);
    auto& left = fight().left;
    auto& dragon =
        fight().right.CreateMonster(Right(1).baseData->StaticID(), battle::TBodySize::Boss,
                                    battle::THeroType::HuntingBoss, 5, 987654, left.lead.Where());
    EXPECT_FLOAT_EQ(dragon.figures.MaxHp(), 1e9f);  // no row
    EXPECT_FLOAT_EQ(dragon.figures.atkWithoutBuffs(), 1e8f);
}
