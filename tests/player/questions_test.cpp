/*
 * Checks the small questions behind red dots and buttons: can this be raised, is there something
 * to fetch, which one comes next. Each test writes made-up rows and limits, sets the player's
 * figures in info, and then changes one thing at a time to see the answer turn. Helpers that work
 * on bare messages are in MessageExtend and lookups in tables in StaticData; the others belong to
 * parts of the player. The limits in lua are those of the shared instance, so the code under test
 * sees them at once.
 */
#include "config/LuaFunc.h"
#include "config/tables/copy.pb.h"
#include "config/tables/equip.pb.h"
#include "config/tables/equip_role.pb.h"
#include "config/tables/heroes.pb.h"
#include "config/tables/pet.pb.h"
#include "config/tables/pet_skill.pb.h"
#include "config/tables/upgrade_exp.pb.h"
#include "player/MessageExtend.h"
#include "player/StaticData.h"
#include "proto/Activities.pb.h"
#include "proto/Arena.pb.h"
#include "proto/Guild.pb.h"
#include "proto/PlayerRecords.pb.h"
#include "tests/player/support/PlayerFixture.h"

using player::MessageExtend;

namespace {

struct QuestionTest : PlayerFixture {
    QuestionTest() { OpenAllFunctions(); }
    config::LuaFunc& lua = config::LuaFunc::instance();
};

}  // namespace

TEST_F(QuestionTest, APetsSkillFillsItsTalentsOneAfterTheOther) {
    // Rows are found by pet and star: pet 1 with star 1 is 101, with star 3 it is 103. The empty
    // row 103 has no price for another star.
    AddRows<Config::pet>(
        "records { id: 101 talent_id: [7, 8, 9] starup_money: 50 starup_exp: 5 } records { id: 103 "
        "}");
    AddRows<Config::pet_skill>(R"(
        records { id: 7 effect_type: 10 effect_param1: 1 effect_param2: 100 effect_levelup: 10 }
        records { id: 8 effect_type: 4 effect_param1: 1 effect_levelup: 10 } records { id: 9 })");
    AddRows<Config::upgrade_exp>(
        "records { id: 13 pet_skill_money: 10 pet_skill_exp: 1 } records { id: 5 pet_money: 10 "
        "pet_exp: 9 }");
    // One skill level is shared out in portions of 10: 13 becomes 10, 3 and 0, and 20 becomes 10,
    // 10 and 0.
    lua.KPetSkillMaxLevel = 10;
    // Read by star: at star 1 the pet stops at level 10, at star 3 at level 30.
    lua.KPetMaxLevel = {5, 10, 20, 30};
    auto pet = Make<Msg::PetInfo>("id: 1 star: 1 level: 5");
    struct Case {
        int32_t skill;
        std::vector<int32_t> levels;
        float health;
        int32_t raisable;
    };
    info.set_money(10);
    info.set_petstone(1);
    // The 200 comes from talent 7 alone, its 100 doubled by ten levels; talent 8 has another
    // effect type and adds nothing to the sums. Only level 13 has a price row for skills, and
    // there the talent being filled, 8, is the one to raise.
    for (auto& [skill, levels, health, raisable] :
         {Case{0, {0, 0, 0}, 0, 0}, {13, {10, 3, 0}, 200, 8}, {20, {10, 10, 0}, 200, 0}}) {
        pet.set_skilllevel(skill);
        std::vector<int32_t> found;
        for (auto& talent : MessageExtend::GetPetAuraInfo(pet)) found.push_back(talent.level);
        EXPECT_EQ(found, levels);
        player::Properties sums;
        MessageExtend::GetPetAuraProperty(pet, sums);
        EXPECT_EQ(sums.Get(1), health);
        EXPECT_EQ(MessageExtend::PetSkillUpgradeRPSKillRPID(&pet), raisable) << skill;
    }
    EXPECT_FALSE(MessageExtend::PetUpgradeAndAdvancedRP(&pet)) << "9 points for a level";
    info.set_petexp(9);
    EXPECT_TRUE(MessageExtend::PetUpgradeAndAdvancedRP(&pet));
    // At the limit of its star the question turns from the price of a level to that of a star, 50
    // money and 5 points. The 9 points are enough, the 10 money aren't.
    pet.set_level(10);
    EXPECT_FALSE(MessageExtend::PetUpgradeAndAdvancedRP(&pet)) << "a star costs 50";
    info.set_money(50);
    EXPECT_TRUE(MessageExtend::PetUpgradeAndAdvancedRP(&pet));
    pet.set_star(3);
    pet.set_level(30);
    EXPECT_FALSE(MessageExtend::PetUpgradeAndAdvancedRP(&pet)) << "its last star";
    EXPECT_FALSE(MessageExtend::PetUpgradeAndAdvancedRP(nullptr));
}

TEST_F(QuestionTest, OrderedTablesFollowTheirTable) {
    AddRows<Config::equip>("records { id: 1 } records { id: 5 forward_id: 1 }");
    // forward_id points back to the piece before, so the next one is found by looking for the row
    // that names this id.
    EXPECT_EQ(player::StaticData::NextEquipID(1), 5);
    // The answer found for the first table must not outlive it: after the restart it is 9, no
    // longer 5.
    Restart();
    AddRows<Config::equip>("records { id: 1 } records { id: 9 forward_id: 1 }");
    EXPECT_EQ(player::StaticData::NextEquipID(1), 9);
    EXPECT_EQ(player::StaticData::NextEquipID(9), 0);
}

TEST_F(QuestionTest, SmallOnes) {
    Msg::ActivityUnit sale;
    // Item n is bit n - 1, so 1 and 32 are the two ends of the number. Item 32 takes the sign bit,
    // hence the comparison as unsigned.
    for (int item : {1, 32}) {
        EXPECT_FALSE(MessageExtend::IsActivitySellBought(sale, item));
        MessageExtend::SetActivitySellBought(sale, item);
        EXPECT_TRUE(MessageExtend::IsActivitySellBought(sale, item));
    }
    EXPECT_EQ(static_cast<uint32_t>(sale.activitysellbought()), 0x80000001u);
    for (auto [book, level] : {std::pair(4000001, 1), {2000000, 2}, {3000001, 8}, {5000001, 13}}) {
        Msg::HeroBookUnit unit;
        unit.set_herobookid(book);
        unit.set_level(3);
        EXPECT_EQ(MessageExtend::GetMaxLevel(unit), level);
        // The millions of the book's id give its kind: 4000001 / 1000000 is 4 in whole numbers,
        // and 4 * 100 + 3 is 403.
        EXPECT_EQ(MessageExtend::GetHeroPropertyStaticID(unit), book / 1000000 * 100 + 3);
    }
    auto guild = Make<Msg::GuildMonsterGInfo>(
        "bossList { bossID: 1 state: Passed } bossList { bossID: 2 state: Battle }");
    // The current boss is the one not yet passed. With no bosses in the list all count as killed.
    EXPECT_EQ(MessageExtend::GetCurMonsterStaticID(guild), 2);
    EXPECT_FALSE(MessageExtend::IsAllMonsterKilled(guild));
    EXPECT_TRUE(MessageExtend::IsAllMonsterKilled({}));
}

TEST_F(QuestionTest, ARoleStarAsksForALevelCopiesMoneyAndAHero) {
    AddRows<Config::heroes>("records { id: 3050001 star: 5 }");
    // The lists are read by the present star, so star 1 uses the second entries. The 99 in front
    // would fail the test if it were read, and at star 2 there is no entry, which means no.
    lua.KRoleHeroStarUpReqRoleLevel = {99, 10};
    lua.KRoleHeroStarUpReqCopy = {0, 105};
    lua.KRoleHeroStarUpReqChallenge = {0, 3};
    lua.KRoleHeroStarUpReqMoney = {0, 70};
    lua.KRoleHeroStarUpReqHeroStar = {0, 5};
    lua.KRoleHeroStarUpReqHeroLevel = {0, 20};
    auto hero = AddHero(1, 3050001, 20);
    auto fulfil = [&] {
        info.set_star(1);
        info.set_level(10);
        // Stages must be passed, not just reached: 106 for 105 and 4 for 3. Level, money and the
        // hero's level are enough when equal.
        info.mutable_copy()->set_copyid(106);
        info.set_challengecopyid(4);
        info.set_money(70);
        hero->SetLevel(20);
    };
    fulfil();
    EXPECT_TRUE(player.roleUnit->CheckRoleStarUpRp());
    const std::function<void()> lacks[] = {
        [&] { info.set_level(9); },           [&] { info.mutable_copy()->set_copyid(105); },
        [&] { info.set_challengecopyid(3); }, [&] { info.set_money(69); },
        [&] { hero->SetLevel(19); },          [&] { info.set_star(2); }};
    for (auto& lack : lacks) {
        // Everything is put right again before each lack, so that each one alone has to turn the
        // answer.
        fulfil();
        lack();
        EXPECT_FALSE(player.roleUnit->CheckRoleStarUpRp());
    }
    // The last lack left the role at star 2, which can't rise, so CheckRole now depends on the
    // forge stones only. At armour level 6 the price stands in row 2.
    AddRows<Config::equip_role>("records { id: 2 forge_stone: 5 }");
    info.set_armorlevel(6);
    info.set_forgestone(4);
    EXPECT_FALSE(player.roleUnit->CheckRole());
    info.set_forgestone(5);
    EXPECT_TRUE(player.roleUnit->CheckRole());
}

TEST_F(QuestionTest, AHeroCallsWhenHeFightsAndCanGrow) {
    AddRows<Config::heroes>("records { id: 3030001 star: 3 } records { id: 2020001 star: 2 }");
    AddRows<Config::upgrade_exp>("records { id: 1 hero_money: 10 hero_exp: 1 }");
    AddRows<Config::equip>("records { id: 1 location_type: 1 }");
    lua.KMaxHeroTier = 2;
    // Read by tier until the last one, then by the hero's stars: tier 0 allows level 2, tier 1
    // level 3, and at tier 2 a hero of three stars gets 9, not 4.
    lua.KHeroMaxLevelForTier = {2, 3, 4, 9};
    lua.KHeroTierUpMoney = {5};
    lua.KHeroTierUpAdvanceExp = {5};
    auto hero = AddHero(1, 3030001), weak = AddHero(2, 2020001);
    info.set_money(10);
    info.set_heroupgradeexp(1);
    EXPECT_TRUE(hero->IsCanLevelUp());
    EXPECT_FALSE(player.heroes->LevelUp(*hero)) << "the server wouldn't hear of it";
    EXPECT_EQ(hero->Level(), 1);
    EXPECT_FALSE(hero->CheckRP()) << "he isn't in the formation";
    player.formations->SetFormation(0, {{1, 1}, {2, 2}});
    EXPECT_TRUE(hero->CheckRP() && player.formations->CheckLineupHeroes());
    // He fights too, has the same level and could pay the same price, but with two stars he stays
    // silent.
    EXPECT_FALSE(weak->CheckRP());
    info.set_heroadvanceexp(5);
    EXPECT_FALSE(hero->IsCanTierUp()) << "his level comes first";
    hero->SetLevel(2);
    EXPECT_TRUE(hero->IsCanTierUp() && !hero->IsCanLevelUp());
    // The price lists have an entry for tier 0 only. A missing price must stop the step, not make
    // it free.
    hero->SetTier(1);
    hero->SetLevel(3);
    EXPECT_FALSE(hero->IsCanTierUp()) << "no price, no step";
    hero->SetTier(2);
    EXPECT_EQ(hero->GetMaxLevel(), 9) << "at the last tier the stars count";
    EXPECT_FALSE(hero->CheckRP());
    // At level 3 no price row is left and no tier either, so the call can only come from the piece
    // in the bag that fits an empty place.
    player.bag->EquipBagList = {{1, 1}};
    EXPECT_TRUE(hero->CheckRP());
}

TEST_F(QuestionTest, TheCollegeCallsForAFreeBlockOrMoneyForTheNext) {
    lua.KCollegeBlockCD = 100;
    // Block 1 was used exactly 100 seconds ago and isn't free yet; one second later it is. Block 2
    // was never used, but hero 7 sits in it.
    player.college->CollegeBlockLastAt = {{1, KNow - 100}, {2, 0}};
    player.college->SetHeroIDInCollege({{7, 2}});
    EXPECT_FALSE(player.college->CheckHeroCollege());
    now += 1;
    EXPECT_TRUE(player.college->CheckHeroCollege());
    player.college->SetHeroIDInCollege({{7, 2}, {8, 1}});
    EXPECT_FALSE(player.college->CheckHeroCollege());
    // Two blocks exist, so the money asked for is that of the third.
    info.set_collegemoney(lua.GetCollegeMoneyConsume(3));
    EXPECT_TRUE(player.college->CheckHeroCollege());
    lua.KCollegeBlockMaxNum = 2;
    EXPECT_FALSE(player.college->CheckHeroCollege()) << "there is no third";
}

TEST_F(QuestionTest, WhatTimeBrings) {
    Change(player.GameConf).set_idlebuffmaxtimes(2);
    Change(player.GameConf).set_idlebuffmaxstack(8);
    info.set_lastidlebuffrefreshat(KNow);
    // Each full hour gives one, rounded down: 7199 seconds make 1, 7200 make 2. Thirty hours stop
    // at the limit of 8.
    for (auto [seconds, stack] : {std::pair(0, 0), {7199, 1}, {7200, 2}, {30 * 3600, 8}}) {
        now = KNow + seconds;
        EXPECT_EQ(player.roleUnit->GetIdleBuffStack(), stack) << seconds;
    }
    // With both uses gone nothing is offered, however long the wait was.
    info.set_idlebufftimes(2);
    EXPECT_EQ(player.roleUnit->GetIdleBuffStack(), 0);

    lua.KStarterSummonTenUnlockCopy = 105;
    lua.KStarterSummonTenDuration = 3 * KDay;
    // The first day's summon is already done, so there is no dot until the next day begins.
    player.welfare->StarterSummonInfo = std::make_shared<Msg::StarterSummonTenInfo>(
        Make<Msg::StarterSummonTenInfo>("result { key: 1 value { heroIdList: 5 } }"));
    now = KNow;
    // Stage 105 must be behind the player; standing at it isn't enough.
    info.mutable_copy()->set_copyid(105);
    EXPECT_FALSE(player.welfare->IsStarterTenSummonShow());
    info.mutable_copy()->set_copyid(106);
    EXPECT_TRUE(player.welfare->IsStarterTenSummonShow() &&
                !player.welfare->CheckStarterSummonTenRp());
    now += KDay;
    EXPECT_TRUE(player.welfare->CheckStarterSummonTenRp());
    // The event lasts three days, and at exactly KNow + 3 days it is over.
    now += 2 * KDay;
    EXPECT_FALSE(player.welfare->IsStarterTenSummonShow());
}

// 30 stages in the first region, 25 in the second, and the third one begins.
TEST_F(QuestionTest, StagesAreCountedFromTheFirst) {
    std::string rows;
    const auto add = [&](int32_t region, int32_t count) {
        for (int32_t i = 1; i <= count; ++i) {
            // The last stage of a region leads to the first of the next one: 130 to 201, and 225
            // to 301.
            const int32_t id = region * 100 + i, next = i == count ? region * 100 + 101 : id + 1;
            rows +=
                "records { id: " + std::to_string(id) + " next_id: " + std::to_string(next) + " }";
        }
    };
    add(1, 30);
    add(2, 25);
    AddRows<Config::copy>(rows);
    using player::StaticData;
    EXPECT_EQ(StaticData::GetCopyNumFromStart(105), 5);
    // Region 3 has no rows here, yet its stages count: 30 + 25 + 4 = 59.
    EXPECT_EQ(StaticData::GetCopyNumFromStart(304), 59);
    EXPECT_EQ(StaticData::GetRegionCopyNum(0, 2), 25);
    EXPECT_EQ(StaticData::GetRegionCopyNum(1, 2), 0);
    EXPECT_EQ(StaticData::GetPrevCopyID(205), 204);
    // The way back follows next_id, so before 201 comes 130 and not 200; the very first stage has
    // none before it and gives 0.
    EXPECT_EQ(StaticData::GetPrevCopyID(201), 130);
    EXPECT_EQ(StaticData::GetPrevCopyID(101), 0);
}
