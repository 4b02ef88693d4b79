/*
 * Checks the figures of those a player fights: monsters, guild monsters and other players. Each
 * unit is built from made-up table rows, or for PVPOpponentData from a server message, and its
 * getters are compared with sums worked out by hand. The fixture's talents, heroes and auras are
 * shared, while the monsters' rows are added by the tests themselves.
 */
#include "config/LuaFunc.h"
#include "config/tables/aura.pb.h"
#include "config/tables/guild_monster.pb.h"
#include "config/tables/heroes.pb.h"
#include "config/tables/monsters.pb.h"
#include "config/tables/talent.pb.h"
#include "player/units/GuildMonsterData.h"
#include "player/units/MonsterData.h"
#include "player/units/PVPOpponentData.h"
#include "proto/Arena.pb.h"
#include "proto/Replay.pb.h"
#include "tests/player/support/PlayerFixture.h"

namespace {

struct OpponentTest : PlayerFixture {
    OpponentTest() {
        // The lists run side by side: effect 1 of talent 1 gives property 2 a 15 without a
        // condition, effect 2 gives it 5 under condition 5, effect 3 gives property 4 a 10.
        AddRows<Config::talent>(R"(
            records { id: 1 talent_type: 1 fighting: 10 effect_type: [10, 10, 10] effect_cond_type: [0, 5, 0]
                      effect_param1: [2, 2, 4] effect_param2: [15, 5, 10] }
            records { id: 2 talent_type: 2 fighting: 10 effect_type: 10 effect_param1: 2 effect_param2: 90 }
        )");
        AddRows<Config::heroes>(R"(
            records { id: 3050001 star: 5 camp: 1 classes: 2 hp_base: 100 atk_base: 100 def_base: 1 speed: 1 }
            records { id: 203 star: 3 camp: 1 classes: 1 hp_base: 40 speed: 1 }
        )");
        AddRows<Config::aura>(R"(records { id: 1 param: 1 num: 2 property_type: 2 property_num: 10 }
                                 records { id: 2 param: 1 num: 3 property_type: 2 property_num: 20 })");
    }
};

}  // namespace

TEST_F(OpponentTest, AMonstersStarsWakeItsTalentsWithTheirConditions) {
    AddRows<Config::monsters>(R"(
        records { id: 5 star: 3 atk_base: 100 atk_up: 10 hp_base: 100 def_base: 10 speed: 2 base_damage_reduce: 50
                  talent_id: [1, 2] }
        records { id: 6 star: 4 atk_base: 100 atk_up: 10 hp_base: 100 def_base: 10 speed: 2 talent_id: [1, 2] })");
    player::MonsterData monster(5, 10), strong(6, 10);
    // 100 + 10 levels * 10 = 200, then 15 + 5 = 20% from talent 1. The 90 of talent 2 must not
    // show at three stars.
    EXPECT_FLOAT_EQ(monster.GetATK(true), 200 * 1.2f);
    // This bonus is added, not multiplied: 2 + 0.1.
    EXPECT_FLOAT_EQ(monster.GetProperty(4, true), 2.1f);
    EXPECT_EQ(monster.GetReduceDamage(true), 0);
    // Each woken talent adds 10% of fighting: one at three stars, two at four.
    EXPECT_FLOAT_EQ(strong.GetFighting() / monster.GetFighting(), 1.2f / 1.1f);
    EXPECT_EQ(monster.MaxPower(), config::LuaFunc::instance().KSkillPowerbar);
    EXPECT_THROW(player::MonsterData(7, 1), engine::Error);
}

TEST_F(OpponentTest, AGuildsMonsterIsTheSameAtEveryLevel) {
    AddRows<Config::guild_monster>(
        "records { id: 5 star: 1 hp: 9000000000 atk: 100 damage_reduce: 20 power_skill: 0 }");
    player::GuildMonsterData weak(5, 1), strong(5, 90);
    // The health is too big for 32 bits, and a float holds it only rounded, hence the float
    // literal.
    EXPECT_EQ(weak.GetMaxHP(true), 9e9f);
    EXPECT_EQ(weak.GetATK(true), strong.GetATK(true));
    EXPECT_FLOAT_EQ(weak.GetReduceDamage(true), 0.2f);
    EXPECT_EQ(weak.MaxPower(), 0);
}

TEST_F(OpponentTest, AnOpponentBringsHisOwnBonusesAReplayNone) {
    auto opponent = std::make_shared<Msg::PVPOpponentInfo>(Make<Msg::PVPOpponentInfo>(R"(
        level: 30 star: 3 armorID: 2 fighting: 777 pvpFormation { key: 1 value: 2 } pet { id: 0 }
        heroList { id: 1 staticID: 3050001 } heroList { id: 2 staticID: 3050001 }
        titleProperty { key: 2 value: 0.05 }
        technologyProperty { key: 2 value { proMap { key: 2 value: 0.1 } } })"));
    player::PVPOpponentData side(opponent);
    // Title, technology and aura add up before they multiply: 10%, 5% and 10% make 125 out of 100.
    EXPECT_FLOAT_EQ(side.GetHeroByID(1)->GetATK(true), 100 * (1 + 0.1f + 0.05f + 0.1f));
    EXPECT_EQ(side.GetCurrentActiveAura().size(), 1u) << "his role is no third hero of the camp";
    // The role stands under id 0, with level 30 and armour 2. His hero row is 203, armour 2 and
    // star 3, also of camp 1.
    EXPECT_EQ(side.GetHeroByID(0)->Level() + side.GetHeroByID(0)->ArmorID(), 32);
    // The number is taken from the message, not worked out from the heroes.
    EXPECT_EQ(side.Fighting(), 777);
    EXPECT_EQ(side.GetTechnologyProperty(3, 2) + side.GetTitleProperty(1), 0);
    // A pet with id 0 counts as no pet.
    EXPECT_FALSE(side.GetCurFormationPetInfo());
}
