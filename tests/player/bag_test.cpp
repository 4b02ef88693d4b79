/*
 * Gives things to a player's bag, takes them back and compares what the player holds, which
 * notifications went out and what was reported. Thing builds the object to hand over, and Holdings
 * turns the places a gain may change into one string, so that two states can be compared whole.
 * The fixture gathers notifications until TakeEvents fetches them; reports turn up in its list
 * after UseMakersChannel. Where a gain depends on rows or moves achievements, these are set up
 * before it.
 */
#include <limits>
#include <set>

#include "config/tables/heroes.pb.h"
#include "config/tables/upgrade_exp.pb.h"
#include "proto/PlayerRecords.pb.h"
#include "proto/Trail.pb.h"
#include "tests/player/support/PlayerFixture.h"

namespace {

constexpr auto KSource = Msg::EObjectSourceType_Mail;
constexpr auto KCost = Msg::EObjectConsumeType_HeroLevelUp;

Msg::LootObject Thing(int kind, int32_t num, int32_t param1 = 0) {
    Msg::LootObject object;
    object.set_objtype(static_cast<Msg::TObjectType>(kind));
    object.set_num(num);
    object.set_param1(param1);
    return object;
}

struct BagTest : PlayerFixture {
    // All that a gain could touch.
    std::string Holdings() {
        std::string text = info.DebugString() + player.quests->LootQuests->DebugString() +
                           player.quests->LootQuests2->DebugString() +
                           std::to_string(player.pvp->PVPTicket) + " " +
                           std::to_string(player.trail->TrailItem());
        for (auto* bag :
             {&player.bag->EquipBagList, &player.bag->SkillBookList, &player.bag->UsableItemMap}) {
            text += " bag";
            // An entry left behind with a count of 0 would still print, as " 7*0", and so differ
            // from a bag without it.
            for (auto [id, count] : *bag)
                text += " " + std::to_string(id) + "*" + std::to_string(count);
        }
        for (auto& [id, fragment] : player.bag->FragmentList) text += fragment->DebugString();
        text += std::to_string(player.titles->PortrailList.Size()) +
                std::to_string(player.titles->FrameList.Size()) +
                std::to_string(player.titles->TitleList().Size());
        return text;
    }
};

}  // namespace

TEST_F(BagTest, WhatIsGainedIsPaidFromTheSamePlaceAndNeverBelowNothing) {
    player.trail->TrailInfo = std::make_shared<Msg::TrailInfo>();
    // Starts with the untouched state, so a gain that changes nothing can't be inserted, nor can
    // one that lands just where an earlier kind did.
    std::set<std::string> places = {Holdings()};
    const std::string before = Holdings();
    for (int kind = 0; kind <= 41; ++kind) {
        if (kind == Msg::EObject_Exp) continue;  // nobody pays with it
        // The kinds excluded here must leave the holdings as they were; a hero is among them,
        // since Thing gives it no extent.
        bool isHeld = kind != 0 && kind != Msg::EObject_Hero && kind != Msg::EObject_Soldier &&
                      kind != Msg::EObject_GuildExp && kind != 41;
        player.bag->GainObject(Thing(kind, 5, 7), KSource);
        EXPECT_EQ(places.insert(Holdings()).second, isHeld) << "kind " << kind;
        if (!isHeld) continue;
        // Asks for 9 where 5 are held: the rest must be 0 and not -4. The state must equal the
        // first one again, which also readies it for the next kind.
        player.bag->ConsumeObject(Thing(kind, 9, 7), KCost);
        EXPECT_EQ(Holdings(), before) << "kind " << kind;
    }
}

TEST_F(BagTest, TellsWhoeverShowsIt) {
    struct Case {
        int kind;
        bool refresh;
        std::vector<NotificationMsg> gain, cost;
    };
    constexpr auto KMoney = NotificationMsg::PlayerInfoChange;
    // Refresh adds one notification to a gain: money goes from one to two, VRmb from none to one.
    // Paying with either is told once, while magic dust tells of its gain but not of its cost.
    const Case cases[] = {
        {Msg::EObject_Money, true, {KMoney, KMoney}, {KMoney}},
        {Msg::EObject_Money, false, {KMoney}, {KMoney}},
        {Msg::EObject_VRmb, true, {KMoney}, {KMoney}},
        {Msg::EObject_VRmb, false, {}, {KMoney}},
        {Msg::EObject_MagicDust, false, {KMoney}, {}},
    };
    for (auto& [kind, refresh, gain, cost] : cases) {
        player.bag->GainObject(Thing(kind, 1), KSource, refresh);
        // The events are fetched between the two calls, or those of the gain would be counted with
        // those of the cost.
        EXPECT_EQ(TakeEvents(), gain) << "kind " << kind;
        player.bag->ConsumeObject(Thing(kind, 1), KCost);
        EXPECT_EQ(TakeEvents(), cost) << "kind " << kind;
    }
}

TEST_F(BagTest, CountersEndAtTheirTypesEnd) {
    constexpr int32_t KMost = std::numeric_limits<int32_t>::max();
    info.set_vrmb(KMost - 1);
    info.set_money(std::numeric_limits<int64_t>::max());
    // The equipment comes twice because its count starts empty: the first gain fills it to the
    // limit, the second would overflow it. VRmb has room for 1 more and money for none.
    for (int kind : {Msg::EObject_VRmb, Msg::EObject_Money, Msg::EObject_Equip, Msg::EObject_Equip})
        player.bag->GainObject(Thing(kind, KMost, 7), KSource);
    EXPECT_EQ(info.vrmb(), KMost);
    EXPECT_EQ(info.money(), std::numeric_limits<int64_t>::max());
    EXPECT_EQ(player.bag->GetEquipBagNum(7), KMost);
}

TEST_F(BagTest, PointsOfManyHeroesAreGainedInFull) {
    // The number is above the int32_t limit of 2'147'483'647 and wouldn't fit Thing, so it goes in
    // through the overload that takes kind and number.
    player.bag->GainObject(Msg::EObject_UpgradePoint, 3'000'000'000, KSource);
    EXPECT_EQ(info.heroupgradeexp(), 3'000'000'000);
}

TEST_F(BagTest, ReportsOnTheMakersChannelOnly) {
    player.bag->GainObject(Thing(Msg::EObject_Money, 5), KSource);
    EXPECT_THAT(reported, IsEmpty());
    UseMakersChannel();
    // Money makes two reports, one of coins and one of an item, and the 60 ends up in the second.
    // Refresh being false silences neither, and the 5 gained before the channel was chosen don't
    // turn up later.
    player.bag->GainObject(Thing(Msg::EObject_Money, 5), KSource, false, 60);
    player.bag->ConsumeObject(Msg::EObject_VRmb, 2, Msg::EObjectConsumeType_HeroSummon);
    player.bag->GainObject(Msg::EObject_VRmb, 1, Msg::EObjectSourceType_PVPBattle);
    EXPECT_THAT(reported, ElementsAre("get_coins 5 EmoneyAddTypeMail 0",
                                      "get_item 5 EobjectSourceTypeMail 1 EobjectMoney 60",
                                      "cost_diamond 2 EvrmbSubTypeSummon 0",
                                      "get_diamond 1 EvrmbAddTypePvpbattleLoot 0"));
}

TEST_F(BagTest, KeysOfFragments) {
    // The first two keys are 100000 + 3 * 100 + 5 and 200000 + 3 * 100 + 4. A hero's key is
    // 400000000 + 1203, and the 5 leaves no trace in it.
    EXPECT_EQ(player.bag->getFragmentID(Msg::EFragmentType_Random, 3, 5), 100305);
    EXPECT_EQ(player.bag->getFragmentID(Msg::EFragmentType_CampRandom, 3, 4), 200304);
    EXPECT_EQ(player.bag->getFragmentID(Msg::EFragmentType_Hero, 1203, 5), 400001203);
}

TEST_F(BagTest, ExperienceRaisesSeveralLevelsAndKeepsTheRestAtTheLast) {
    UseMakersChannel();
    AddRows<Config::upgrade_exp>(R"(
        records { id: 10 player_exp: 100 } records { id: 11 player_exp: 50 }
        records { id: 12 player_exp: 10 } records { id: 13 player_exp: 10 }
    )");
    player.quests->Achievements.Set(100, std::make_shared<Msg::AchievementInfo>());
    // From level 10, 155 pays 100 for level 11 and 50 for level 12, which leaves 5, short of the
    // 10 that level 13 costs.
    player.bag->GainObject(Thing(Msg::EObject_Exp, 155), KSource);
    EXPECT_EQ(info.level(), 12);
    EXPECT_EQ(info.exp(), 5);
    EXPECT_EQ(player.quests->Achievements.Get(100)->progress(), 12);
    EXPECT_THAT(TakeEvents(), ElementsAre(NotificationMsg::PlayerInfoChange));
    EXPECT_THAT(reported,
                testing::IsSupersetOf({"level_up 10 11", "level_up 11 12", "user level 12"}));
    // 5 + 500 = 505 pays 10 for level 13. The other 495 are kept, although row 13 asks for only
    // 10, because there is no row 14.
    player.bag->GainObject(Thing(Msg::EObject_Exp, 500), KSource);
    EXPECT_EQ(info.level(), 13) << "there is no level 14 to rise to";
    EXPECT_EQ(info.exp(), 495);
}

TEST_F(BagTest, AGainedHeroIsOwnedAndCounts) {
    AddRows<Config::heroes>("records { id: 3040001 star: 4 camp: 2 }");
    // Both have to exist before the gain, which moves their progress; only their sum is checked
    // below.
    for (int key : {500, 504})
        player.quests->Achievements.Set(key, std::make_shared<Msg::AchievementInfo>());
    auto hero = Thing(Msg::EObject_Hero, 1, 3040001);
    player.bag->GainObject(hero, KSource);
    EXPECT_TRUE(player.HeroesList().IsEmpty()) << "shown only: nobody came with it";
    *hero.mutable_extent() = Make<Msg::HeroInfo>("id: 7 staticID: 3040001 level: 1");
    player.bag->GainObject(hero, KSource);
    EXPECT_EQ(player.GetHeroByID(7)->StaticID(), 3040001);
    EXPECT_EQ(player.quests->Achievements.Get(500)->progress() +
                  player.quests->Achievements.Get(504)->progress(),
              2);
    // The book's key is the static id with its star digit cleared: 3040001 becomes 3000001, and
    // the stars are kept in the page.
    EXPECT_EQ(player.heroBook->HeroBookMap().Get(3000001)->curtopstar(), 4);
}
