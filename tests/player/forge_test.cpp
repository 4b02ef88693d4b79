/*
 * Plans the quick composing of weapons over a small chain, 1 to 5 to 9, and sorts the weapons of a
 * bag. The tests fill bag and purse, then read the plan and its cost.
 */
#include <limits>

#include "config/LuaFunc.h"
#include "config/tables/equip.pb.h"
#include "tests/player/support/PlayerFixture.h"

namespace {

struct ForgeTest : PlayerFixture {
    ForgeTest() {
        // Three pieces and compose_money make one of the row whose forward_id names them. Row 2
        // belongs to another place.
        AddRows<Config::equip>(R"(
            records { id: 1 location_type: 1 quality: 1 star: 1 }
            records { id: 5 location_type: 1 quality: 1 star: 2 forward_id: 1 compose_money: 100 }
            records { id: 9 location_type: 1 quality: 2 star: 1 forward_id: 5 compose_money: 1000 }
            records { id: 2 location_type: 2 quality: 6 star: 6 }
        )");
    }
};

}  // namespace

TEST_F(ForgeTest, OnePressPlansTheWholeChain) {
    struct Case {
        player::Counts bag;
        int64_t purse;
        player::Counts made;
        int32_t cost;
    };
    // With seven 1s and one 5, two more 5s cost 200 and the three make a 9 for 1000, so 1200 in
    // all. In the last case the cost stops at 21474836 * 100, the highest multiple of 100 that
    // fits int32_t.
    const Case cases[] = {
        {{{1, 7}}, 200, {{5, 2}}, 200},
        {{{1, 7}}, 199, {{5, 1}}, 100},
        {{{1, 7}}, 99, {}, 0},
        {{{1, 7}, {5, 1}}, 5000, {{9, 1}}, 1200},  // two are made and used up with the one
        {{{1, 7}, {5, 2}}, 5000, {{9, 1}}, 1200},
        {{{5, 3}}, 1000, {{9, 1}}, 1000},  // a gap below doesn't end the chain
        {{{1, std::numeric_limits<int32_t>::max()}},
         std::numeric_limits<int64_t>::max(),
         {{5, 21474836}},  // an answer can't tell of more money
         2147483600},
    };
    for (auto& [bag, purse, made, cost] : cases) {
        player.bag->EquipBagList = bag;
        info.set_money(purse);
        player::Counts plan;
        int32_t money;
        player.bag->GetEquipQuickComposeInfo(Msg::EEquipLocationType_Weapon, money, plan);
        EXPECT_EQ(money, cost);
        EXPECT_EQ(plan, made);
    }
    // When 0 pieces are asked for, the plan must stay empty. Functions are opened so that a locked
    // one can't be the reason for the false.
    config::LuaFunc::instance().KEquipComposeMaterialNum = 0;
    OpenAllFunctions();
    player::Counts plan;
    int32_t money;
    player.bag->GetEquipQuickComposeInfo(Msg::EEquipLocationType_Weapon, money, plan);
    EXPECT_TRUE(plan.IsEmpty() && !player.bag->CheckEquipCompose(false));
}

TEST_F(ForgeTest, BetterMeansQualityThenStar) {
    // 2 belongs to another place and 77 has no row, so both drop out; 9 leads by quality although
    // 5 has more stars.
    player.bag->EquipBagList = {{1, 1}, {9, 1}, {2, 1}, {77, 1}, {5, 1}};
    std::vector<int32_t> ids;
    for (auto& equip : player.bag->EquipsFor(Msg::EEquipLocationType_Weapon))
        ids.push_back(equip->id());
    EXPECT_EQ(ids, (std::vector<int32_t>{9, 5, 1}));
}
