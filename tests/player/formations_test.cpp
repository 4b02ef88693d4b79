/*
 * Checks what follows from where heroes stand: auras, team power, sorting, hints and the camp
 * skill of the player's unit. Save is the common path: it sends a formation through
 * ChangeFormation and makes it the current one, and the tests then read what is derived from it.
 * Heroes are added first, since a formation holds only their ids. Hunting has a formation of its
 * own, and fightState decides when that one counts.
 */
#include "config/tables/aura.pb.h"
#include "config/tables/heroes.pb.h"
#include "proto/Copies.pb.h"
#include "proto/PlayerRecords.pb.h"
#include "tests/player/support/PlayerFixture.h"

namespace {

constexpr int32_t KWater = 3040001, KWaterAt5Stars = 3050001, KFire = 3040012, KDark = 5050051;

struct FormationTest : PlayerFixture {
    FormationTest() {
        // Water rises with two others of 3040001 (type 1), fire with one other 4-star hero of its
        // camp (type 2). The base values are alike, so heroes of one level can be compared by
        // count alone.
        AddRows<Config::heroes>(R"(
            records { id: 3040001 star: 4 camp: 1 hp_base: 100 atk_base: 10 def_base: 1 speed: 1
                      next_id: 3050001 starup_type: 1 starup_param: 3040001 starup_num: 2 }
            records { id: 3050001 star: 5 camp: 1 hp_base: 100 atk_base: 10 def_base: 1 speed: 1 }
            records { id: 3040012 star: 4 camp: 2 hp_base: 100 atk_base: 10 def_base: 1 speed: 1
                      next_id: 3050001 starup_type: 2 starup_param: 4 starup_num: 1 }
            records { id: 5050051 star: 5 camp: 5 hp_base: 100 atk_base: 10 def_base: 1 speed: 1 }
        )");
        // param is the camp and num how many of it must stand in the formation. Rows 2 and 3 tie
        // at three, and row 4 adds nothing to fighting.
        AddRows<Config::aura>(R"(
            records { id: 1 param: 1 num: 2 property_type: 1 property_num: 10 fighting: 10 }
            records { id: 2 param: 1 num: 3 property_type: 1 property_num: 20 fighting: 20 }
            records { id: 3 param: 1 num: 3 property_type: 1 property_num: 90 }
            records { id: 4 param: 2 num: 1 property_type: 1 property_num: 5 }
        )");
        OpenAllFunctions();
        // Five entries of level 1 open five places from the start.
        for (int places = 0; places < 5; ++places)
            Change(player.GameConf).add_formationunlocklevel(1);
    }
    // Keys are hero ids and values their places. Saving under the same index again replaces what
    // stood there.
    void Save(int32_t index, player::Formation places, int32_t pet = 0) {
        Msg::FormationInfo formation;
        formation.set_index(index);
        for (auto [id, place] : places) {
            auto entry = formation.add_formation();
            entry->set_key(id);
            entry->set_value(place);
        }
        player.formations->ChangeFormation(formation, index, index, pet);
        // CurrentFormation and GetAuraProperty are asked without an index, so the saved formation
        // has to be the current one.
        player.SetCurrentFormationIndex(index);
    }
};

}  // namespace

TEST_F(FormationTest, ACampLightsTheAuraThatAsksForTheMostHeroes) {
    for (int id = 1; id <= 4; ++id) AddHero(id, KWater);
    AddHero(5, KFire);
    // Three water heroes stand here; the fourth is owned but not placed and mustn't count.
    Save(1, {{0, 5}, {1, 1}, {2, 2}, {3, 3}, {5, 4}});
    auto auras = player.formations->GetActiveAura(1);
    ASSERT_EQ(auras.size(), 2u);
    EXPECT_EQ(auras[0]->id(), 2) << "of two alike the first";
    EXPECT_EQ(auras[1]->id(), 4);
    // 20 from aura 2 and 5 from aura 4 make 25 percent. If the smaller aura 1 counted too, it
    // would be 35.
    EXPECT_FLOAT_EQ(player.GetAuraProperty(1), 0.25f);
    float power = player.GetHeroByID(1)->GetFighting();
    // Four equal heroes, raised by the 20 percent that aura 2 has as fighting.
    EXPECT_FLOAT_EQ(player.formations->GetTeamFighting(1), power * 4 * 1.2f);
    EXPECT_EQ(player.formations->GetTeamFighting(3), 0);
}

TEST_F(FormationTest, WhoIsDeletedLeavesEveryPlaceAndHisAuraGoesWithHim) {
    for (int id = 1; id <= 3; ++id) AddHero(id, KWater);
    Save(1, {{0, 5}, {1, 1}, {2, 2}});
    // Heroes 1 and 3 are both water, enough for aura 1 in hunting too, so that the deletion has
    // something to put out there.
    player.huntingBoss->SetHuntingBossInfo(Make<Msg::HuntingBossInfo>(
        "heroesLocation { key: 1 value: 1 } heroesLocation { key: 3 value: 2 }"));
    player.college->SetHeroIDInCollege({{1, 1}});
    EXPECT_FLOAT_EQ(player.GetAuraProperty(1), 0.1f);
    // Lowered here so that only the deletion can have raised it at the end.
    player.formations->FormationChanged = false;
    // 77 belongs to nobody and must not disturb the deletion of 1.
    player.heroes->DeleteHeroes({1, 77});
    // One water hero is left, short of the two that aura 1 asks for.
    EXPECT_EQ(player.GetAuraProperty(1), 0);
    EXPECT_EQ(*player.formations->GetFormation(1), (player::Formation{{0, 5}, {2, 2}}));
    EXPECT_EQ(player.huntingBoss->HuntingFormation(), (player::Formation{{3, 2}}));
    EXPECT_TRUE(player.huntingBoss->AuraHuntingFormation().empty() &&
                player.college->HeroIDInCollege().IsEmpty());
    EXPECT_EQ(player.heroes->SortedHeroList().size(), 2u);
    EXPECT_TRUE(player.formations->FormationChanged);
}

TEST_F(FormationTest, TheBattleDecidesWhichFormationCounts) {
    for (int id = 1; id <= 3; ++id) AddHero(id, KWater);
    Save(1, {{0, 5}, {1, 1}, {2, 2}});
    player.huntingBoss->SetHuntingBossInfo(
        Make<Msg::HuntingBossInfo>("heroesLocation { key: 3 value: 2 }"));
    EXPECT_EQ(player.formations->CurrentFormation()->Size(), 3u);
    fightState = player::FightState{Msg::EBattleType_HuntingBoss, player::FightPhase::BehindClouds};
    EXPECT_EQ(player.formations->CurrentFormation()->Size(), 3u)
        << "the formation follows later than its auras";
    // The auras are already those of hunting, where a single water hero lights nothing; the two of
    // the saved formation would still give aura 1.
    EXPECT_TRUE(player.GetCurrentActiveAura().empty());
    fightState = player::FightState{Msg::EBattleType_HuntingBoss, player::FightPhase::Fighting};
    EXPECT_EQ(player.formations->CurrentFormation()->Size(), 1u);
}

TEST_F(FormationTest, OrderIsTheFormationThenTheStrongest) {
    AddHero(1, KWater, 5);
    AddHero(2, KDark, 5);
    AddHero(3, KWater, 9);
    AddHero(4, KFire, 1);
    // Hero 4 is the weakest, yet comes before 3 and 2, as does 1, because both stand in the
    // formation. Of the others, 3 at level 9 goes before 2 at level 5.
    Save(1, {{0, 5}, {4, 2}, {1, 3}});
    std::vector<int64_t> order;
    for (auto& hero : player.heroes->SortedHeroList()) order.push_back(hero->DyncID());
    EXPECT_THAT(order, ElementsAre(4, 1, 3, 2));
}

TEST_F(FormationTest, AFreePlaceShowsOnlyForSomebodyNew) {
    AddHero(1, KWater);
    AddHero(2, KWaterAt5Stars);
    Save(1, {});
    EXPECT_TRUE(player.formations->CheckFormation(true)) << "an empty formation has 0 heroes";
    Save(1, {{0, 5}, {1, 1}});
    EXPECT_FALSE(player.formations->CheckFormation(true)) << "the same hero at other stars";
    AddHero(3, KDark);
    EXPECT_TRUE(player.formations->CheckFormation(true));
    EXPECT_FALSE(player.formations->CheckFormation(false)) << "no campaign is being fought";
    // The entries of level 1 have to go first, or their places would stay open. At level 10 one
    // place is left, and hero 1 fills it.
    Change(player.GameConf).clear_formationunlocklevel();
    Change(player.GameConf).add_formationunlocklevel(10);
    Change(player.GameConf).add_formationunlocklevel(11);
    EXPECT_FALSE(player.formations->CheckFormation(true)) << "one place at level 10";
}

TEST_F(FormationTest, AStarUpNeedsOthersOfItsKindOrCamp) {
    auto water = AddHero(1, KWater), fire = AddHero(2, KFire);
    AddHero(3, KWater);
    // Hero 3 is only one of the two others that water needs.
    EXPECT_FALSE(player.heroes->IsHeroCanStarUp(*water)) << "he is no material for himself";
    EXPECT_FALSE(player.heroes->IsHeroCanStarUp(*fire)) << "water is of another camp";
    EXPECT_FALSE(player.heroes->CheckHeroStarUp(false));
    AddHero(4, KFire);
    EXPECT_TRUE(player.heroes->IsHeroCanStarUp(*fire));
    EXPECT_TRUE(player.heroes->CheckHeroStarUp(false));
    // Only fire can rise at this point, which isn't enough when true is passed; the answer changes
    // once hero 5 lets water rise.
    EXPECT_FALSE(player.heroes->CheckHeroStarUp(true));
    AddHero(5, KWater);
    EXPECT_TRUE(player.heroes->IsHeroCanStarUp(*water));
    EXPECT_TRUE(player.heroes->CheckHeroStarUp(true));
}

TEST_F(FormationTest, TheCampSkillFollowsTheFormation) {
    struct Case {
        int water, fire, light, dark, skill;
        std::vector<int32_t> talents;
    };
    // A camp with three or more heroes gives skill 200 plus its number, such as 204 for four light
    // ones of camp 4. With no such camp, as for 2, 2 and 1, the skill is 200.
    const Case cases[] = {{3, 2, 0, 0, 201, {}},         {2, 3, 0, 0, 202, {}},
                          {0, 0, 0, 5, 205, {203, 204}}, {1, 0, 4, 0, 204, {205, 202}},
                          {4, 0, 0, 0, 201, {200}},      {5, 0, 0, 0, 201, {201}},
                          {2, 2, 1, 0, 200, {205}}};
    AddRows<Config::heroes>("records { id: 5050041 star: 5 camp: 4 }");
    // Runs on through the cases, so each formation gets new heroes; those of earlier cases stay
    // owned but outside it.
    int64_t id = 0;
    for (auto& [water, fire, light, dark, skill, talents] : cases) {
        player::Formation places;
        for (auto [count, staticID] :
             {std::pair(water, KWater), {fire, KFire}, {light, 5050041}, {dark, KDark}})
            for (int i = 0; i < count; ++i) {
                AddHero(++id, staticID);
                places.Set(id, static_cast<int32_t>(places.Size()) + 1);
            }
        Save(1, places);
        EXPECT_EQ(player.roleUnit->GodSkill(), skill);
        EXPECT_EQ(player.roleUnit->GodTalents(), talents) << skill;
    }
    // id is the last hero added: the single light one of the last case, which has no dark ones
    // after it.
    player.heroes->DeleteHeroes({id});
    EXPECT_TRUE(player.roleUnit->GodTalents().empty()) << "the light one took it along";
    EXPECT_EQ(player.roleUnit->GodSkillIcon() + player.roleUnit->GodSkillParticle(),
              "技能按钮_闪电上帝技能粒子/闪电球");
}
