/*
 * Takes the player through a login and looks at the stores it fills. The answers are handled in a
 * fixed order: the player's own data, his heroes, then the snapshot with all the rest. The same
 * three calls serve the first login and a later one, which must replace the contents but keep the
 * objects that others hold. Clearing the instance, in contrast, starts with new, empty stores.
 */
#include "config/tables/heroes.pb.h"
#include "config/tables/language_ui.pb.h"
#include "config/tables/mythical_extra_award.pb.h"
#include "config/tables/rookie_quest.pb.h"
#include "config/tables/title.pb.h"
#include "player/PlayerData.h"
#include "player/parts/Guild.h"
#include "proto/Heroes.pb.h"
#include "proto/Login.pb.h"
#include "proto/PlayerData.pb.h"
#include "proto/PlayerRecords.pb.h"
#include "tests/player/support/PlayerFixture.h"

namespace {

// The stage 102 lies past the 101 that function 11 asks for, so it is open. Armour 1 with star 5
// leads to the role's row 105.
const char* KLogin = R"(
    playerInfo { id: 100001 level: 12 armorID: 1 star: 5 copy { copyID: 102 } idleFormation: 2
                 loginTimeStamp: 2000000 createTime: 1999000 }
    conf { gameFunctionUnlockCopy { key: 11 value: 101 } }
)";
const char* KHeroes = R"(
    heroList { id: 5001 staticID: 3040001 level: 30 } heroList { id: 5003 staticID: 999 }
    heroBookInfo { key: 3000001 value { heroBookId: 3000001 curTopStar: 4 level: 1 } }
)";
// Some entries are here to be dropped: formation 2 names hero 5002, whom he doesn't own, item 4
// has a count of -2, skill 9 has no location, and quest record 99 and award 8 have no rows.
const char* KSnapshot = R"(
    formationMap { key: 2 value { formation { key: 0 value: 1 } formation { key: 5001 value: 2 }
                                  formation { key: 5002 value: 3 } } }
    equipBagList { key: 3 value: 2 } equipBagList { key: 4 value: -2 }
    roleSkillList { key: 8 value { skillID: 8 location: 2 } } roleSkillList { key: 9 value { skillID: 9 } }
    rookieQuestList { id: 1 curRecord: 32 } rookieQuestList { id: 2 curRecord: 99 }
    mythicalCopyPassed { key: 30101 value: 3 } mythicalCopyPassed { key: 30102 value: 2 }
    mythicalCopyPassed { key: 30201 value: 1 } mythicalAwardReceived: 7 mythicalAwardReceived: 8
    pets { id: 7 level: 3 } pets { id: 9 } PetFormations: 0 PetFormations: 12 PetFormations: 7
    titleList { key: 1 value { id: 1 } } shopGoodsList { location: 3 staticID: 30 }
    loopQuestInfoList { LoopQuestMoney: 40 }
    starterSummonInfo {} dailyRechargeRookie {} guildMonsterPInfo {}
)";

struct LoginTest : PlayerFixture {
    LoginTest() {
        AddRows<Config::heroes>(R"(
            records { id: 3040001 star: 4 camp: 1 hp_base: 100 speed: 1 } records { id: 105 star: 5 skill_id: 3 }
            records { id: 3050001 star: 5 camp: 1 hp_base: 300 speed: 1 }
        )");
        AddRows<Config::rookie_quest>(
            "records { id: 31 day: 3 quest_type: 1 } records { id: 32 day: 3 quest_type: 2 }");
        AddRows<Config::mythical_extra_award>("records { id: 7 copy_id: 301 }");
        AddRows<Config::title>("records { id: 1 pro_type: 1 pro_num: 10 }");
    }
    // The heroes have to be there before the snapshot, since its formations keep only those he
    // owns.
    void Login(const std::string& snapshot) {
        player.InitPlayerData(Make<Msg::PlayerLoginA>(KLogin));
        player.InitHeroList(Make<Msg::GetHeroListA>(KHeroes));
        player.InitPlayerBag(Make<Msg::GetPlayerDataA>(snapshot));
    }
};

}  // namespace

TEST_F(LoginTest, TheSnapshotFillsEveryStore) {
    Login(KSnapshot);
    EXPECT_EQ(player.RoleHero->GetSkillID(), 3);
    EXPECT_EQ(player.RoleHero->Level(), 12);
    // The login says nothing about it; at the first one the automatic skill is switched on.
    EXPECT_TRUE(info.isautoskill());
    EXPECT_EQ(player.HeroesList().Size(), 1u) << "nobody knows record 999";
    // Key 0 stands in the formation without being in the hero list and is kept. The trial's
    // formation -1 is added empty, though the server sends none.
    EXPECT_EQ(player.formations->FormationList(),
              (engine::OrderedMap<int32_t, player::Formation>{{2, {{0, 1}, {5001, 2}}}, {-1, {}}}));
    EXPECT_EQ(player.CurrentFormationIndex(), 2);
    EXPECT_EQ(player.bag->EquipBagList, (player::Counts{{3, 2}}));
    EXPECT_EQ(player.SkillOnList.Size(), 1u);
    EXPECT_EQ(player.quests->RookieQuests.Size(), 1u);
    // Quests are grouped by the day in their row, so record 32 is found under day 3.
    EXPECT_EQ(player.quests->RookieQuests.Get(3).size(), 1u);
    // The key is the copy's id without its last two digits: 30101 and 30102 both belong to 301.
    EXPECT_EQ(player.copies->MythicalCopyPassed.Get(301), (player::Counts{{30101, 3}, {30102, 2}}));
    EXPECT_EQ(player.copies->MythicalAwardReceived.Get(301), std::set<int32_t>{7});
    // The server sends a plain list, and the position in it becomes the key: 0, 12 and 7 stand at
    // 0, 1 and 2.
    EXPECT_EQ(player.pets->PetFormation(), (player::Counts{{0, 0}, {1, 12}, {2, 7}}));
    EXPECT_FLOAT_EQ(player.GetTitleProperty(1), 0.1f);
    EXPECT_EQ(player.shops->ShopGoods.Get(3)->staticid(), 30);
    EXPECT_EQ(player.quests->LootQuests->loopquestmoney(), 40);
    EXPECT_TRUE(player.welfare->StarterSummonInfo && player.dailyRecharge->DailyRechargeRookie &&
                player.guildMonster->GuildMonsterPInfo);
    EXPECT_TRUE(player.unlocks->IsGameFunctionEnable(Msg::EGameFunction_Arena));
    EXPECT_TRUE(player.guide->GuideStatus.Get(Msg::EGuideStep_UserSkill));
    EXPECT_EQ(player.serverTime->GetDayFromCreate(), 1);
    now += 60;
    // The server's time is the login's stamp plus what the local clock has moved since.
    EXPECT_EQ(player.serverTime->GetCurrentTimestamp(), 2000060);
}

TEST_F(LoginTest, TheNextRecordReplacesAllAndWhoStaysIsTheSame) {
    Login(KSnapshot);
    // These pointers are held over the second login, to show that the objects are updated in place
    // and not replaced by new ones.
    auto pet = player.pets->Owned().Get(7);
    auto hero = player.GetHeroByID(5001), leader = player.RoleHero;
    hero->SetCrystalInfo(3, {});
    Change(player.PlayerInfo).set_isautoskill(false);

    now += 500;
    auto login = Make<Msg::PlayerLoginA>(KLogin);
    login.mutable_playerinfo()->set_level(13);
    login.mutable_playerinfo()->set_logintimestamp(2000700);
    player.InitPlayerData(login);
    player.InitHeroList(
        Make<Msg::GetHeroListA>("heroList { id: 5001 staticID: 3050001 level: 31 } heroList "
                                "{ id: 5009 staticID: 3050001 level: 40 }"));
    player.InitPlayerBag(Make<Msg::GetPlayerDataA>("pets { id: 7 level: 5 } pets { id: 8 }"));
    EXPECT_EQ(pet->level(), 5);
    EXPECT_TRUE(player.pets->Owned().Has(8) && !player.pets->Owned().Has(9));
    EXPECT_TRUE(player.bag->EquipBagList.IsEmpty() && player.quests->RookieQuests.IsEmpty());
    EXPECT_EQ(hero->Star(), 5);
    EXPECT_EQ(hero->Level(), 31);
    // The new record has no crystal, so the level 3 set above must not survive in the object.
    EXPECT_EQ(hero->CrystalLevel(), 0);
    EXPECT_EQ(leader->Level(), 13);
    // With only two heroes, of levels 31 and 40, the lower one gives the college its level.
    EXPECT_EQ(player.college->HeroCollegeLevel(), 31);
    // The new stamp counts, not the old one carried on by 500 seconds, which would be 2000500.
    EXPECT_EQ(player.serverTime->GetCurrentTimestamp(), 2000700);
    EXPECT_FALSE(info.isautoskill()) << "the player's own choice";

    // A hero list is complete in itself: 5001 is missing from it and goes, and without entries the
    // book is emptied.
    player.InitHeroList(Make<Msg::GetHeroListA>("heroList { id: 5009 staticID: 3050001 }"));
    EXPECT_EQ(player.HeroesList().Size(), 1u);
    EXPECT_TRUE(player.heroBook->HeroBookMap().IsEmpty());
}

TEST_F(LoginTest, AnEmptySnapshotLeavesNothingButTheTrialsFormation) {
    Login("");
    EXPECT_EQ(player.formations->FormationList(),
              (engine::OrderedMap<int32_t, player::Formation>{{-1, {}}}));
    EXPECT_FALSE(player.welfare->StarterSummonInfo || player.dailyRecharge->DailyRechargeRookie ||
                 player.guildMonster->GuildMonsterPInfo)
        << "an empty record would call for attention";
    // At stage 101 the skill lesson depends on the progress within the stage: with none it isn't
    // noted, with 1 it is.
    auto& copy = *info.mutable_copy();
    copy.set_copyid(101);
    player.InitPlayerBag({});
    EXPECT_FALSE(player.guide->GuideStatus.Has(Msg::EGuideStep_UserSkill));
    copy.set_progress(1);
    player.InitPlayerBag({});
    EXPECT_TRUE(player.guide->GuideStatus.Get(Msg::EGuideStep_UserSkill));
}

TEST_F(LoginTest, TheNextLoginBeginsWithNothing) {
    Login(KSnapshot);
    player::PlayerData::instance().guild->guildApplyNum = 3;
    PlayerData::LoginPlayerID = 5;
    auto hero = player.GetHeroByID(5001);
    // The row gives 100 and the title 10 percent. No hp_up is set, so level 30 adds nothing.
    EXPECT_FLOAT_EQ(hero->GetMaxHP(false), 110);
    // From here on the test asks for instance() anew, because the stores now live in another
    // object. LoginPlayerID belongs to the class and keeps its 5.
    PlayerData::ClearInstance();
    EXPECT_TRUE(PlayerData::instance().HeroesList().IsEmpty());
    EXPECT_EQ(player::PlayerData::instance().guild->guildApplyNum, 0);
    EXPECT_EQ(PlayerData::LoginPlayerID, 5);
    // The hero outlives his player through this pointer. The title's share is gone with the owner
    // and the plain 100 of the row is left.
    EXPECT_EQ(hero->GetMaxHP(true), 100) << "who still holds him sees him without an owner";
}

TEST_F(LoginTest, NamesOfPlayersWithoutOne) {
    AddRows<Config::language_ui>("records { id: 'UI_Name' en: 'Hero' }");
    // Without a name the text UI_Name and the player's id are joined.
    EXPECT_EQ(player.Name(), "Hero100001");
    info.set_name("Ann");
    EXPECT_EQ(player.Name(), "Ann");
}
