// What heroes give back, for the client's preview and the practice server alike.
#include <gmock/gmock.h>

#include "config/HeroReturns.h"
#include "config/LuaFunc.h"
#include "config/tables/crystal.pb.h"
#include "config/tables/upgrade_exp.pb.h"
#include "proto/Heroes.pb.h"
#include "tests/config/support/GameFixture.h"

using testing::ElementsAre;
using testing::Pair;

struct HeroReturnsTest : GameFixture {
    // The values differ from one another, so each sum in the tests shows which rows and list
    // entries went into it. The tier lists are set directly in LuaFunc, without running a script.
    HeroReturnsTest() {
        AddRows<Config::upgrade_exp>(R"(
            records { id: 1 hero_money: 10 hero_decompose_exp: 1 } records { id: 2 hero_money: 20 }
            records { id: 3 hero_money: 40 hero_decompose_exp: 77 }
        )");
        AddRows<Config::crystal>(
            "records { id: 1 upgrade_money: 100 upgrade_dust: 5 } records { id: 2 upgrade_money: 9 "
            "}");
        auto& script = config::LuaFunc::instance();
        script.KHeroTierUpMoney = {1000, 2000};
        script.KHeroTierUpAdvanceExp = {7, 8};
    }
};

TEST_F(HeroReturnsTest, AllThatWentIntoHimComesBack) {
    Msg::HeroInfo hero;
    hero.set_level(3);
    hero.set_tier(1);
    hero.mutable_crystal()->set_level(2);
    for (int id : {9, 10, 9}) hero.add_equiponlist(id);
    const auto returns = config::ReturnsOf(hero);
    // Level 3 was reached by paying rows 1 and 2, 10 + 20 = 30, while the 77 points stand in row 3
    // alone. Tier 1 returns the first entry of each tier list, 1000 and 7, and crystal level 2
    // returns what row 1 cost, 100 and 5.
    EXPECT_THAT(
        returns.counts,
        ElementsAre(Pair(Msg::EObject_Money, 30 + 1000 + 100), Pair(Msg::EObject_UpgradePoint, 77),
                    Pair(Msg::EObject_MagicDust, 5), Pair(Msg::EObject_AdvanceExp, 7)));
    EXPECT_EQ(returns.equips, (engine::OrderedMap<int32_t, int32_t>{{9, 2}, {10, 1}}));
    // Tier 9 asks for more entries than the list has, so the sum ends with the list: 7 + 8 = 15.
    hero.set_tier(9);
    EXPECT_EQ(config::ReturnsOf(hero).counts.at(Msg::EObject_AdvanceExp), 15) << "of a short list";
}

// More than a row can hold is gained in full, and only its row is clipped.
TEST_F(HeroReturnsTest, ARowListsWhatThereIs) {
    Msg::HeroStarUpA answer;
    answer.set_upgradepoint(3'000'000'000);
    answer.set_magicdust(4);
    auto equip = answer.add_equiplist();
    equip->set_key(9);
    equip->set_value(2);
    const auto returns = config::ReturnsIn(answer);
    EXPECT_EQ(returns.counts.at(Msg::EObject_UpgradePoint), 3'000'000'000);
    const auto loot = returns.AsLoot();
    // One row each for the points, the dust and the equipment; the gains that are zero get no row.
    // Equipment carries its id in param1 and its count in num.
    ASSERT_EQ(loot.size(), 3u);
    EXPECT_EQ(loot[0].num(), 2147483647);
    EXPECT_EQ(loot[1].objtype(), Msg::EObject_MagicDust);
    EXPECT_EQ(loot[2].param1(), 9);
    EXPECT_EQ(loot[2].num(), 2);
}

TEST_F(HeroReturnsTest, PiecesAddUpToTheirTypesEndAtMost) {
    constexpr int32_t KMost = std::numeric_limits<int32_t>::max();
    Msg::HeroDecomposeA answer;
    // Both pieces have the same key, so their sum would be 4294967294; it has to stop at
    // 2147483647 instead of wrapping round.
    for (int i = 0; i < 2; ++i) {
        auto& piece = *answer.add_equiplist();
        piece.set_key(7);
        piece.set_value(KMost);
    }
    EXPECT_EQ(config::ReturnsIn(answer).equips.Get(7), KMost);
}
