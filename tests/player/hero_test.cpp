/*
 * Checks the figures, talents, crystal and level of heroes and of the role against small tables,
 * so that each expected number can be worked out from the rows. Heroes of the player come from
 * AddHero and belong to his stores, while the role is a HeroData built straight from the player's
 * info. The tests change one thing at a time, such as tier, equipment or star, and read the result
 * at once, as the figures have to follow without another message. The last two do the same for the
 * college, where a hero's level depends on the other heroes.
 */
#include "config/LuaFunc.h"
#include "config/tables/crystal.pb.h"
#include "config/tables/equip.pb.h"
#include "config/tables/equip_role.pb.h"
#include "config/tables/heroes.pb.h"
#include "config/tables/suit.pb.h"
#include "config/tables/talent.pb.h"
#include "player/units/PVPOpponentData.h"
#include "proto/Arena.pb.h"
#include "tests/player/support/PlayerFixture.h"

namespace {

// Some ids are put together from other fields: armour 3 with star 5 makes the role's row 305,
// quality 3 with star 2 the suit 302. Health is hp_base plus hp_up for each level, so hero 3040001
// has 100 + 10 * 10 = 200 at level 10.
struct HeroTest : PlayerFixture {
    HeroTest() {
        AddRows<Config::heroes>(R"(
            records { id: 3040001 star: 4 camp: 1 classes: 2 hp_base: 100 hp_up: 10 atk_base: 20 atk_up: 2
                      def_base: 10 def_up: 1 speed: 2 crit: 5 next_id: 3050001 skill_id: 11
                      talent_id: 7 talent_id: 8 talent_unlock_tier: 1 talent_unlock_tier: 3 }
            records { id: 3050001 star: 5 camp: 1 classes: 2 hp_base: 200 hp_up: 20 skill_id: 12 speed: 2 }
            records { id: 305 star: 5 classes: 1 hp_base: 50 speed: 1 talent_id: 7 talent_unlock_tier: 20 }
        )");
        AddRows<Config::talent>(R"(
            records { id: 7 talent_type: 1 fighting: 10
                      effect_type: 10 effect_cond_type: 0 effect_param1: 1 effect_param2: 20
                      effect_type: 10 effect_cond_type: 2 effect_param1: 1 effect_param2: 70 }
            records { id: 8 talent_type: 2 fighting: 20
                      effect_type: 10 effect_cond_type: 0 effect_param1: 1 effect_param2: 90 }
        )");
        AddRows<Config::equip>(R"(
            records { id: 1 location_type: 1 quality: 3 star: 2 property_type: 1 property_num: 40 }
            records { id: 2 location_type: 2 quality: 3 star: 2 property_type: 2 property_num: 5 }
            records { id: 3 location_type: 3 quality: 3 star: 1 }
        )");
        AddRows<Config::suit>(R"(
            records { id: 302 property_type: 1 property_num: 10 property_type: 2 property_num: 50 }
        )");
        AddRows<Config::crystal>("records { id: 1 cost: 1000 } records { id: 2 cost: 2000 }");
    }
};

}  // namespace

TEST_F(HeroTest, FiguresAddAmountsAndMultiplyByTheSumOfAllShares) {
    auto hero = AddHero(7, 3040001, 10);
    EXPECT_FLOAT_EQ(hero->GetMaxHP(false), 200);
    hero->SetTier(2);  // 20 percent by tier; the first talent is awake, without its condition
    // The 240 are the 200 raised by the tier's share; the other 1.2 is talent 7. Its second
    // effect, 70 percent, hangs on a condition and stays out.
    EXPECT_FLOAT_EQ(hero->GetMaxHP(false), 240 * 1.2f);
    Change(hero->HeroInfo()).add_equiponlist(1);
    Change(hero->HeroInfo()).add_equiponlist(2);
    Change(hero->HeroInfo()).add_equiponlist(3);
    // The items were written straight into the record, so the hero is handed the same record again
    // before his suits and figures are read.
    hero->SetHeroInfo(hero->HeroInfo());
    EXPECT_EQ(hero->SuitActiveList(), (player::Counts{{302, 2}})) << "the third is of no suit";
    // The item's 40 is added first. Then the suit's 10 and the talent's 20 percent are summed to
    // 1.3, not multiplied to 1.32.
    EXPECT_FLOAT_EQ(hero->GetMaxHP(false), (240 + 40) * (1 + 0.1f + 0.2f));
    EXPECT_FLOAT_EQ(hero->GetCrit(true), 0.05f);
    EXPECT_EQ(hero->GetProperty(0, true), 0);
    EXPECT_EQ(hero->GetProperty(14, true), 0);
}

TEST_F(HeroTest, ActiveTalentsOfEveryKindRaiseTheFightingPower) {
    auto hero = AddHero(7, 3040001, 10);
    float plain = hero->GetFighting();
    // Without the tier's own shares only the talents can make a difference between the two
    // readings.
    config::LuaFunc::instance().KHeroPropertyUpByTier.clear();
    hero->SetTier(3);
    // The 1.3 comes from the fighting fields of both talents, 10 + 20 percent. Talent 8, of type
    // 2, counts there only: its 90 percent of health would otherwise make the first factor 2.1.
    EXPECT_FLOAT_EQ(hero->GetFighting(), plain * 1.2f * 1.3f) << "the first gives health, too";
    hero->SetRecord(nullptr);
    EXPECT_EQ(hero->GetFighting(), 0) << "a speed of 0 divides";
}

TEST_F(HeroTest, TheRoleWearsWhatItsOwnerHasForged) {
    AddRows<Config::equip_role>(R"(
        records { id: 1 property_type: [1, 2, 3, 1, 2, 5] property_num: [10, 10, 10, 10, 10, 0.2]
                  suit_property_type: 1 suit_property_num: 0.5 }
        records { id: 2 property_type: [1, 1, 1, 1, 1, 1] property_num: [100, 100, 100, 100, 100, 100]
                  suit_property_type: 1 suit_property_num: 0.5 }
        records { id: 3 property_type: [1, 1] property_num: [1000, 1000] }
    )");
    info.set_armorid(3);
    info.set_star(5);
    HeroData role(info);
    struct Case {
        int32_t forged;
        float hp, crit;
    };
    // The forged number runs through the rows, six pieces each. With 5 he wears two health pieces,
    // 50 + 20; the sixth brings the crit and completes the set, hence * 1.5. With 13 there are two
    // full sets, 1 + 0.5 + 0.5, and the first piece of row 3 with its 1000.
    for (auto [forged, hp, crit] : {Case{0, 50, 0},
                                    {5, 70, 0},
                                    {6, 70 * 1.5f, 0.2f},
                                    {13, (50 + 20 + 600 + 1000) * 2.0f, 0.2f}}) {
        info.set_armorlevel(forged);
        EXPECT_FLOAT_EQ(role.GetMaxHP(false), hp) << forged;
        EXPECT_FLOAT_EQ(role.GetCrit(false), crit) << forged;
    }
    EXPECT_EQ(role.ArmorID(), 3);
    // For the role talent_unlock_tier is compared with his level, where a hero's tier would stand.
    EXPECT_FALSE(role.IsTalentActive(0)) << "level 10 of 20";
    role.SetLevel(20);
    EXPECT_TRUE(role.IsTalentActive(0));
}

TEST_F(HeroTest, ANewArmourKeepsTheRolesStar) {
    AddRows<Config::heroes>("records { id: 405 star: 5 skill_id: 9 }");
    info.set_armorid(3);
    info.set_star(5);
    HeroData role(info);
    auto hero = AddHero(7, 3040001);
    TakeEvents();
    // Neither the armour he already wears nor a call on an ordinary hero may raise an event.
    role.ChangeArmorID(3);
    hero->ChangeArmorID(4);
    EXPECT_THAT(TakeEvents(), IsEmpty());
    role.ChangeArmorID(4);
    EXPECT_THAT(TakeEvents(), ElementsAre(NotificationMsg::RoleHeroArmorChange));
    // Armour 4 with the kept star 5 gives row 405, and the skill is read from that row.
    EXPECT_EQ(role.StaticID(), 405);
    EXPECT_EQ(role.GetSkillID(), 9);
    EXPECT_EQ(hero->StaticID(), 3040001);
}

TEST_F(HeroTest, ACrystalCallsToBeGivenAndToBeRaised) {
    AddRows<Config::crystal>(
        "records { id: 3 upgrade_dust: 5 upgrade_money: 70 } records { id: 4 }");
    config::LuaFunc::instance().KCrystalUnlockStar = 5;
    auto hero = AddHero(7, 3040001, 10);
    EXPECT_FALSE(hero->checkCrystal());
    hero->StarUp();
    EXPECT_TRUE(hero->checkCrystal()) << "the first one costs nothing";
    // The step from level 3 needs 5 dust and 70 money together; with 69 it stays silent.
    hero->SetCrystalInfo(3, {1});
    info.set_magicdust(5);
    info.set_money(69);
    EXPECT_FALSE(hero->checkCrystal());
    info.set_money(70);
    EXPECT_TRUE(hero->checkCrystal());
    hero->SetCrystalInfo(4, {1});
    EXPECT_FALSE(hero->checkCrystal()) << "the last level";
    hero->HeroReset();
    EXPECT_EQ(hero->Level(), 1);
    EXPECT_EQ(hero->Tier(), 0);
    EXPECT_EQ(hero->CrystalLevel(), 0);
    EXPECT_TRUE(hero->CrystalPropertyList().IsEmpty());
}

TEST_F(HeroTest, ACopyShowsAStepWithoutTakingIt) {
    auto hero = AddHero(7, 3040001, 10);
    HeroData copy(*hero, nullptr);
    copy.SetTier(4);
    copy.StarUp();
    EXPECT_EQ(copy.Star(), 5);
    EXPECT_EQ(hero->Star(), 4);
    EXPECT_EQ(hero->Tier(), 0);
    // The copy has a crystal level of its own but shares the list of properties, so a change to
    // the list through the copy is seen in the original.
    copy.SetCrystalInfo(2, {2, 1});
    EXPECT_EQ(hero->CrystalPropertyList().Size(), 2u) << "the crystal is the same";
    EXPECT_EQ(hero->CrystalLevel(), 0);
    EXPECT_THAT(hero->GetStringCrystalProperty(),
                testing::MatchesRegex(" \\+[0-9.]+%\n \\+[0-9.]+%"));
}

// Row 3050001 names no next_id and 999 has no row. Both the hero and his record must keep the old
// id.
TEST_F(HeroTest, AStepWithoutARecordChangesNothing) {
    auto hero = AddHero(7, 3050001);
    hero->StarUp();
    hero->ClassesExchange(999);
    EXPECT_EQ(hero->StaticID(), 3050001);
    EXPECT_EQ(hero->HeroInfo()->staticid(), 3050001);
    EXPECT_THAT(log, testing::Contains(testing::HasSubstr("heroes has no such record")));
}

TEST_F(HeroTest, InTheCollegeAHeroHasTheLevelOfTheFifthBest) {
    for (int id = 1; id <= 5; ++id) AddHero(id, 3040001, 50 + id)->SetTier(2);
    auto student = AddHero(9, 3040001, 1);
    player.college->SetHeroIDInCollege({{9, 1}, {5, 2}});
    EXPECT_FALSE(player.college->IsHeroInCollege(5)) << "the best don't study";
    EXPECT_EQ(student->Level(), 51);
    EXPECT_EQ(student->Tier(), 2);
    // Level and tier are both borrowed: 100 + 10 * 51 = 610, raised by the tier and by talent 7,
    // which tier 2 has woken.
    EXPECT_FLOAT_EQ(student->GetMaxHP(false), (100 + 510) * 1.2f * 1.2f);
    EXPECT_FALSE(student->IsCanLevelUp());
    auto opponent = std::make_shared<Msg::PVPOpponentInfo>();
    *opponent->add_herolist() = *student->HeroInfo();
    // The record still holds his own level 1; the 51 is worked out on reading, and only for the
    // owner of the college.
    EXPECT_EQ(player::PVPOpponentData(opponent).GetHeroByID(9)->Level(), 1) << "not his college";
    // With hero 1 gone the student himself is the fifth best, so his own level 1 and tier 0 count:
    // 100 + 10 = 110.
    player.heroes->DeleteHeroes({1});
    EXPECT_FLOAT_EQ(student->GetMaxHP(false), 110) << "the fifth best has his own tier";
}

TEST_F(HeroTest, WhenATeacherGoesHisStudentsFollowTheNextOne) {
    for (int id = 1; id <= 6; ++id) AddHero(id, 3040001, 50 + id);
    auto student = AddHero(9, 3040001, 1);
    player.college->SetHeroIDInCollege({{9, 1}});
    // Of the levels 51 to 56 the fifth best is 52; without the 56 it is 51.
    EXPECT_EQ(student->Level(), 52);
    player.heroes->DeleteHeroes({6});
    EXPECT_EQ(student->Level(), 51);
}
