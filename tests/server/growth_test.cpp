// Stars, the altar and crystals, as the server judges them. The player is the collector; his heroes
// stand in content/practice/players/collector.txt.
#include <gmock/gmock.h>

#include "config/HeroReturns.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/heroes.pb.h"
#include "proto/Heroes.pb.h"
#include "proto/Maps.h"
#include "server/LineUp.h"
#include "tests/server/support/ServerTest.h"

using testing::ElementsAre;
using testing::SizeIs;

namespace {

struct GrowthTest : ServerTest {
    GrowthTest() {
        Begin("collector");
        LogIn("my phone");
    }

    // The result of FindHero is used unchecked, so ask only for heroes who are there; for those
    // who may have gone, call FindHero itself. The reference points into the hero list and is good
    // only while that hero stays in it.
    Msg::HeroInfo& Hero(int64_t id) { return *server::FindHero(There(), id); }
    // The first heroes of this kind, from the end: nobody of the team.
    std::vector<int64_t> Some(int32_t staticID, size_t count) {
        // Gives fewer ids than wanted if the player has fewer such heroes. The callers index the
        // result without a check, so the collector must own as many as a test asks for.
        std::vector<int64_t> ids;
        auto& heroes = There().heroes.herolist();
        for (int i = heroes.size() - 1; i >= 0 && ids.size() < count; --i)
            if (heroes[i].staticid() == staticID) ids.push_back(heroes[i].id());
        return ids;
    }
    Msg::HeroStarUpA StarUp(int64_t id, const std::vector<int64_t>& materials) {
        Msg::HeroStarUpR wish;
        wish.set_heroid(id);
        wish.mutable_materialheroids()->mutable_heroidlist()->Add(materials.begin(),
                                                                  materials.end());
        return Ask<Msg::HeroStarUpA>(wish);
    }
    // The list goes out as it is, repeated ids included, since one test depends on that.
    Msg::HeroDecomposeA LetGo(const std::vector<int64_t>& heroes) {
        Msg::HeroDecomposeR wish;
        wish.mutable_heroidlist()->Add(heroes.begin(), heroes.end());
        return Ask<Msg::HeroDecomposeA>(wish);
    }
    // The hero is written into a copy of the request. A caller who leaves the request out must
    // name both types, because a default argument gives nothing to deduce Request from.
    template <class Answer, class Request>
    Answer About(int64_t hero, Request request = {}) {
        request.set_heroid(hero);
        return Ask<Answer>(request);
    }
};

constexpr int32_t KRusk = 3030021, KTansy = 3030024;  // both of fire, with three stars

}  // namespace

TEST_F(GrowthTest, AStarCostsHeroesWhoLeaveTheirTeamsAndAllTheyGot) {
    const auto rusks = Some(KRusk, 2);
    const auto tansy = Some(KTansy, 1)[0];
    // This hero becomes material and leaves the list, so the reference is dead after StarUp.
    // Whatever is needed of him, like his returns, has to be worked out before.
    auto& given = Hero(rusks[1]);
    given.set_level(10);
    given.set_tier(1);
    given.add_equiponlist(9);
    // He is also placed in a formation, so that there is a team for him to vanish from.
    auto team = proto::EntryOf(*There().data.mutable_formationmap(), 1)->mutable_value();
    proto::EntryFor(team->mutable_formation(), rusks[1])->set_value(3);
    const auto returns = config::ReturnsOf(given);
    const auto before = There().info;

    const auto answer = StarUp(rusks[0], {rusks[1], tansy});
    EXPECT_EQ(answer.err(), Msg::ERR_OK);
    EXPECT_EQ(answer.newstar(), 4);
    // The new star shows in the static id as well: 3030021 has become 3040021.
    EXPECT_EQ(Hero(rusks[0]).staticid(), 3040021);
    EXPECT_FALSE(server::FindHero(There(), rusks[1]));
    EXPECT_FALSE(proto::EntryOf(team->formation(), rusks[1]));
    EXPECT_EQ(answer.upgradepoint(), returns.counts.at(Msg::EObject_UpgradePoint));
    EXPECT_EQ(There().info.heroupgradeexp(), before.heroupgradeexp() + answer.upgradepoint());
    // The star costs advance points and the material gives some back, so both enter the balance:
    // 100 before, 30 consumed and 15 returned would make 85.
    EXPECT_EQ(There().info.heroadvanceexp(),
              before.heroadvanceexp() - answer.advanceexpconsume() + answer.advanceexp());
    ASSERT_THAT(answer.equiplist(), SizeIs(1));
    EXPECT_EQ(answer.equiplist(0).key(), 9);
    EXPECT_EQ(proto::EntryOf(There().data.equipbaglist(), 9)->value(), 1);
}

TEST_F(GrowthTest, WhatDoesntFitChangesNothing) {
    const auto rusks = Some(KRusk, 2);
    const auto tansies = Some(KTansy, 2);
    const auto oak = Some(3030032, 1)[0];  // of wood
    Hero(tansies[1]).set_islocked(true);
    // One snapshot serves for all, since no refusal may change anything. It has to be taken here,
    // after the lock is set, because the answers are computed before expect is entered.
    const auto before = There().ToText();
    auto expect = [&](auto answer, Msg::TErrorCode code) {
        EXPECT_EQ(answer.err(), code);
        EXPECT_TRUE(There().ToText() == before) << Msg::TErrorCode_Name(code);
    };
    // A star for this hero takes two others. Refused in turn are one alone, the same one twice,
    // the hero himself, and one of another element.
    expect(StarUp(rusks[0], {rusks[1]}), Msg::ERR_HeroStarUpMaterialHero);
    expect(StarUp(rusks[0], {rusks[1], rusks[1]}), Msg::ERR_HeroStarUpMaterialHero);
    expect(StarUp(rusks[0], {rusks[0], rusks[1]}), Msg::ERR_HeroStarUpMaterialHero);
    expect(StarUp(rusks[0], {rusks[1], oak}), Msg::ERR_HeroStarUpMaterialHero);
    expect(StarUp(rusks[0], {rusks[1], tansies[1]}), Msg::ERR_HeroIsLocked);
    expect(StarUp(999, {rusks[1], tansies[0]}), Msg::ERR_HeroID);
    expect(StarUp(Some(5130011, 1)[0], {}), Msg::ERR_HeroMaxLevel);
    expect(LetGo({rusks[0], tansies[1]}), Msg::ERR_HeroIsLocked);
    expect(About<Msg::HeroResetA, Msg::HeroResetR>(rusks[0]), Msg::ERR_LogicErr);

    Msg::HeroStarUpMultiR twice;  // one hero for two others
    for (int64_t id : {rusks[0], rusks[1]}) {
        auto one = twice.add_heroandmaterial();
        one->set_key(id);
        for (int64_t material : {tansies[0], Some(3030025, 1)[0]})
            one->mutable_value()->add_heroidlist(material);
    }
    // Both entries name the same two materials, so the second would spend heroes whom the first
    // has used up. The request is refused as a whole; not even the first star may be given.
    expect(Ask<Msg::HeroStarUpMultiA>(twice), Msg::ERR_HeroStarUpMaterialHero);
}

TEST_F(GrowthTest, HeroesWhoGoLeaveMoreThanWhatTheyGot) {
    const auto rusks = Some(KRusk, 2);
    const int32_t before = There().info.soulstone();
    // The repeated id counts once: three ids are sent, two heroes go, and the soulstones are 60
    // and not 90. As materials for a star, repeated ids are refused instead.
    const auto answer = LetGo({rusks[0], rusks[1], rusks[0]});
    EXPECT_THAT(answer.heroidlist(), SizeIs(2));
    EXPECT_EQ(answer.soulstone(), 2 * 30);
    EXPECT_EQ(answer.advanceexp(), 2 * 15);
    EXPECT_EQ(There().info.soulstone(), before + answer.soulstone());
}

TEST_F(GrowthTest, AResetHeroBeginsAnewWithHisStars) {
    auto& hero = Hero(1);
    const int32_t who = hero.staticid();
    const auto answer = About<Msg::HeroResetA, Msg::HeroResetR>(1);
    EXPECT_GT(answer.money(), 0);
    EXPECT_GT(answer.magicdust(), 0);
    EXPECT_THAT(answer.equiplist(), SizeIs(4));
    // The text lists each field that is set, so a leftover tier, crystal or piece of equipment
    // would show up here without a check of its own.
    EXPECT_EQ(hero.ShortDebugString(), "id: 1 staticID: " + std::to_string(who) + " level: 1");
}

TEST_F(GrowthTest, ACrystalIsKeptOnlyAsItWasOffered) {
    // The extra parentheses are needed: the preprocessor doesn't know angle brackets and would
    // split the macro's arguments at the comma between the two types.
    EXPECT_EQ((About<Msg::UnlockCrystalA, Msg::UnlockCrystalR>(1).err()), Msg::ERR_CrystalUnlocked);
    EXPECT_EQ((About<Msg::UnlockCrystalA, Msg::UnlockCrystalR>(Some(KRusk, 1)[0]).err()),
              Msg::ERR_CrystalUnlockLevel);
    const auto first = About<Msg::UnlockCrystalA, Msg::UnlockCrystalR>(4);
    EXPECT_EQ(first.crystallevel(), 1);
    EXPECT_THAT(first.propertylist(), SizeIs(2));

    Msg::UpgradeCrystalR higher;
    // With the properties locked, the higher level must keep those that the unlocking gave.
    higher.set_islockproperty(true);
    const auto raised = About<Msg::UpgradeCrystalA>(4, higher);
    EXPECT_EQ(raised.newlevel(), 2);
    EXPECT_EQ(raised.consumevrmb(), 10);
    EXPECT_TRUE(std::ranges::equal(raised.propertylist(), first.propertylist()));

    Msg::SaveConvertCrystalR wish;
    // Nothing has been offered yet, so even a property of a valid kind can't be saved.
    wish.add_propertylist(Msg::EHeroPropertyType_HP);
    EXPECT_EQ(About<Msg::SaveConvertCrystalA>(4, wish).err(), Msg::ERR_CrystalData);
    const auto offered = About<Msg::ConvertCrystalA, Msg::ConvertCrystalR>(4);
    *wish.mutable_propertylist() = offered.propertylist();
    // The offer belongs to hero 4. Hero 1 can't take it, and his attempt must not use it up, since
    // the next line still saves it.
    EXPECT_EQ(About<Msg::SaveConvertCrystalA>(1, wish).err(), Msg::ERR_CrystalData);
    EXPECT_EQ(About<Msg::SaveConvertCrystalA>(4, wish).err(), Msg::ERR_OK);
    EXPECT_TRUE(std::ranges::equal(Hero(4).crystal().propertylist(), offered.propertylist()));
    EXPECT_EQ(About<Msg::SaveConvertCrystalA>(4, wish).err(), Msg::ERR_CrystalData) << "once";
}

// Every star that heroes can reach has somebody who can reach the next one now.
TEST_F(GrowthTest, TheCollectorHasHeroesOfEveryStar) {
    // A set drops repeats and runs in ascending order, so the list below fails on any gap from 1
    // to 13.
    std::set<int32_t> stars;
    for (auto& hero : There().heroes.herolist())
        stars.insert(config::CfgMgr::NeedRecordById<Config::heroes>(hero.staticid())->star());
    EXPECT_THAT(stars, ElementsAre(1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13));
    EXPECT_FALSE(There().heroes.herobookinfo().empty());
}
