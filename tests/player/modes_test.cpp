/*
 * Checks the game's modes beside the main campaign: trial, hunt, mythical and event copies,
 * missions, battle records and ladder. A test gives a part of the player the record that the
 * server would send and reads what is derived from it, such as formations, auras, attempts left
 * and whether something calls for attention. Rules come from rows added in the test and from
 * fields of LuaFunc, so limits are small enough to step over one by one. Help from pets and auras
 * also depends on fightState, and waiting times on the fixture's clock.
 */
#include "config/GameConfigManager.h"
#include "config/LuaFunc.h"
#include "config/tables/aura.pb.h"
#include "config/tables/aura_hunting.pb.h"
#include "config/tables/copy.pb.h"
#include "config/tables/event_copy.pb.h"
#include "config/tables/hero_mission.pb.h"
#include "config/tables/heroes.pb.h"
#include "config/tables/ladder_achievement.pb.h"
#include "config/tables/monsters.pb.h"
#include "config/tables/mythical_extra_award.pb.h"
#include "config/tables/pet.pb.h"
#include "config/tables/pet_skill.pb.h"
#include "config/tables/title.pb.h"
#include "framework/XConsts.h"
#include "player/Refill.h"
#include "player/RewardReports.h"
#include "proto/Arena.pb.h"
#include "proto/Campaign.pb.h"
#include "proto/Copies.pb.h"
#include "proto/PlayerRecords.pb.h"
#include "proto/Trail.pb.h"
#include "tests/player/support/PlayerFixture.h"
#include "tests/player/support/TestServer.h"

namespace {

constexpr int32_t KWarrior = 3050001, KMage = 3060002;

// Both heroes have 10 health and no hp_up, so their level never shows in the numbers. Two warriors
// together light the aura, which adds half. The pet's row 703 is made of its id 7 and its star 3.
struct ModeTest : PlayerFixture {
    ModeTest() {
        AddRows<Config::heroes>(R"(
            records { id: 3050001 star: 5 camp: 1 classes: 2 hp_base: 10 speed: 1 }
            records { id: 3060002 star: 6 camp: 2 classes: 4 hp_base: 10 speed: 1 }
        )");
        AddRows<Config::aura>(
            "records { id: 1 param: 1 num: 2 property_type: 1 property_num: 50 }");
        AddRows<Config::pet>("records { id: 703 talent_id: 11 }");
        AddRows<Config::pet_skill>(
            "records { id: 11 effect_type: 10 effect_param1: 1 "
            "effect_param2: 4 effect_levelup: 2 }");
        OpenAllFunctions();
    }
    static constexpr const char* KPet = "id: 7 star: 3 skillLevel: 3";
    // Skill level 3 gives the 4 of effect_param2 and three times the 2 of effect_levelup, 10 in
    // all.
    static constexpr float KHealthByPet = 4 + 3 * 2;
};

}  // namespace

TEST_F(ModeTest, TheTrialsStrangersGetNoHelpFromThePlayer) {
    AddHero(1, KWarrior);
    AddRows<Config::title>("records { id: 1 pro_type: 1 pro_num: 100 }");
    player.titles->Add(player::Share(Make<Msg::TitleUnit>("id: 1")));
    player.trail->SetTrailInfo(Make<Msg::TrailInfo>(R"(
        curStage: 1 trailItem: 4 buffList { key: 8 value: true } buffList { key: 3 value: true }
        curEnemies { key: 50 value { hi { id: 50 staticID: 3060002 } curHP: 70 location: 0 } }
        selfHeroes { key: 1 value { heroID: 1 curHP: 60 location: 2 } }
        selfHeroes { key: 2 value { heroID: 2 location: 3 } }
        assistHeroes { key: 60 value { hi { id: 60 staticID: 3050001 } location: 4 } }
        assistHeroes { key: 61 value { hi { id: 61 staticID: 3050001 } } })"));
    // Hero 2 is left out because the player doesn't own him. Helper 61 is known but has no
    // location, so he is among the heroes and not in the formation.
    EXPECT_EQ(player.trail->TrailSelfFormation, (player::Formation{{1, 2}, {60, 4}}));
    EXPECT_EQ(player.trail->TrailSelfHeroes.Size(), 3u) << "he has no hero 2";
    // Place 0 is a real place, not a missing one.
    EXPECT_EQ(player.trail->TrailEnemyFormation, (player::Formation{{50, 0}}));
    // The title doubles the health of his own hero, 10 to 20; the borrowed helper has the same row
    // and stays at 10.
    EXPECT_EQ(player.trail->TrailSelfHeroes.Get(1).hd->GetMaxHP(true), 20);
    EXPECT_EQ(player.trail->TrailSelfHeroes.Get(60).hd->GetMaxHP(true), 10);
    EXPECT_THAT(player.trail->TrailBuffs, ElementsAre(8, 3));
    player.trail->LineUp(Make<Msg::StartTrailBattleA>(
        "stage: 1 heroesLocation { key: 1 value: 2 } heroesLocation { key: 60 value: 4 }"));
    // The aura needs two warriors, and here one of them is the helper 60.
    EXPECT_EQ(player.trail->AuraTrailFormation().size(), 1u) << "helpers count for auras";
    EXPECT_TRUE(player.trail->CheckTrail());
    player.trail->SetTrailCurStage(2);
    EXPECT_FALSE(player.trail->CheckTrail());
    player.trail->SetTrailPetInfo(Make<Msg::PetInfo>("id: 7"));
    EXPECT_EQ(player.trail->TrailPetInfo()->id(), 7);
    player.trail->SetTrailPetInfo({});
    EXPECT_FALSE(player.trail->TrailPetInfo()) << "the next battle is fought without one";
    player.trail->TrailInfo = nullptr;
    // Without a record the setter has nothing to write to and must neither fail nor create one;
    // the getters then answer 0.
    player.trail->SetTrailItem(9);
    EXPECT_EQ(player.trail->TrailItem() + player.trail->TrailCurStage(), 0);
    EXPECT_FALSE(player.trail->TrailPetInfo());
}

// Also as the last foe has fallen: who stands up again then, or joins for the next floor, counts
// with them.
TEST_F(ModeTest, TheTrialsTeamHasItsAurasAndItsPet) {
    for (int id : {1, 2}) AddHero(id, KWarrior);
    player.trail->SetTrailInfo(Make<Msg::TrailInfo>("curStage: 1"));
    player.trail->LineUp(Make<Msg::StartTrailBattleA>(
        "stage: 1 heroesLocation { key: 1 value: 1 } heroesLocation { key: 2 value: 2 }"
        "pet { " +
        std::string(KPet) + "}"));
    // The aura and the pet are those of the trial's team, so the trial's formation has to be the
    // current one.
    player.SetCurrentFormationIndex(framework::XConsts::KTrailFormationIndex);
    for (auto state : {player::FightState{Msg::EBattleType_Trail, player::FightPhase::Fighting},
                       player::FightState{Msg::EBattleType_Trail, player::FightPhase::Over}}) {
        fightState = state;
        // The pet's amount is added before the aura's share: (10 + 10) * 1.5 = 30, during the
        // fight and after it.
        EXPECT_EQ(player.GetHeroByID(1)->GetMaxHP(true), (10 + KHealthByPet) * 1.5f);
    }
}

TEST_F(ModeTest, TheHuntHasTheHelpOfThePetThatFliesAlong) {
    AddHero(1, KWarrior);
    player.pets->Set(Make<Msg::PetInfo>(KPet));
    // The hunt names the pet by its id only; star and skill level come from the player's own pet
    // 7, stored just before.
    player.huntingBoss->SetHuntingBossInfo(Make<Msg::HuntingBossInfo>("PetID: 7"));
    // Read before the fight begins, when the pet gives nothing yet. A single warrior lights no
    // aura, so the difference is the pet alone.
    const float alone = player.GetHeroByID(1)->GetMaxHP(true);
    fightState = {Msg::EBattleType_HuntingBoss, player::FightPhase::Fighting};
    EXPECT_EQ(player.GetHeroByID(1)->GetMaxHP(true), alone + KHealthByPet);
}

TEST_F(ModeTest, HelpersOfTheHuntLightOneStarAuraAndManyOfTheirClass) {
    AddRows<Config::aura_hunting>(R"(
        records { id: 1 type: 1 param: 5 num: 3 } records { id: 2 type: 1 param: 6 num: 2 }
        records { id: 3 type: 2 param: 4 num: 2 } records { id: 4 type: 2 param: 2 num: 1 }
    )");
    Msg::HuntingBossInfo hunt;
    for (int id = 1; id <= 3; ++id) {
        AddHero(id, KMage);
        auto helper = hunt.add_heroeslocationadd();
        helper->set_key(id);
    }
    player.huntingBoss->SetHuntingBossInfo(hunt);
    player::HuntingBoss::HuntingAuraList auras;
    player.huntingBoss->GetActiveHuntingAura(auras);
    std::vector<int32_t> ids;
    for (auto& aura : auras) ids.push_back(aura->id());
    // Three mages of star 6 and class 4 meet rows 2 and 3, both of which ask for two. The class
    // aura comes twice, the star aura once and after it. Row 1 wants star 5 and row 4 class 2,
    // which none of them has.
    EXPECT_THAT(ids, ElementsAre(3, 3, 2));
}

TEST_F(ModeTest, TheHuntsPlaceAndAttempts) {
    AddRows<Config::monsters>("records { id: 5 camp: 3 } records { id: 6 camp: 4 }");
    auto& maps = config::GameConfigManager::instance().HuntingBossMapID;
    // The entry at index 0 gives VIP 0 three attempts.
    Change(player.GameConf).add_huntingbossviptimes(3);
    info.set_huntingbosstimes(1);
    // Until the hunt's record is there, the count in the player's info is used: 3 - 1 = 2.
    EXPECT_EQ(player.huntingBoss->GetHuntingBossLeftTimes(), 2)
        << "the hunt itself isn't known yet";
    player.huntingBoss->SetHuntingBossInfo(Make<Msg::HuntingBossInfo>("bossId: 5 times: 5"));
    // Now the hunt's own 5 counts, and 3 - 5 is held at 0.
    EXPECT_EQ(player.huntingBoss->GetHuntingBossLeftTimes(), 0);
    // Camps count from 1 and maps from 0, so camp 3 has maps[2]. Camp 4 below falls back to the
    // first map.
    EXPECT_EQ(player.huntingBoss->GetHuntingBossMapID(), maps[2]);
    player.huntingBoss->SetHuntingBossInfo(Make<Msg::HuntingBossInfo>("bossId: 6"));
    EXPECT_EQ(player.huntingBoss->GetHuntingBossMapID(), maps[0]);
    info.set_viplevel(1);
    EXPECT_EQ(player.huntingBoss->GetHuntingBossLeftTimes(), 0) << "no entry for this VIP level";
}

TEST_F(ModeTest, StarsOfAChapterOpenItsChests) {
    AddRows<Config::mythical_extra_award>(
        "records { id: 1 copy_id: 301 req_star: 5 } records { id: 2 copy_id: 302 }");
    player.copies->AddMythicalCopyPass(30101, 3);
    // The worse result must not replace the 3 stars. Only so does the chapter reach its 5 further
    // down, as 3 + 2; before that it has 3 + 1.
    player.copies->AddMythicalCopyPass(30101, 1);
    player.copies->AddMythicalCopyPass(30102, 1);
    EXPECT_FALSE(player.copies->CheckMythicalAward());
    player.copies->AddMythicalCopyPass(30102, 2);
    EXPECT_TRUE(player.copies->CheckMythicalAward());
    player.copies->SetMythicalAwardReceived(1);
    // Award 99 has no row and must do no harm. Row 2 asks for no stars, but nothing of its chapter
    // 302 was passed, so it doesn't call either.
    player.copies->SetMythicalAwardReceived(99);
    EXPECT_FALSE(player.copies->CheckMythicalAward());
}

TEST_F(ModeTest, MythicalCopiesOpenAlongTheCampaignAndWithTheStarsBefore) {
    using enum player::Copies::MythicalLock;
    AddRows<Config::mythical_extra_award>(
        "records { id: 11 copy_id: 1 req_star: 9 } records { id: 21 copy_id: 2 req_star: 9 }");
    config::LuaFunc::instance().KMythicalCopyUnlockLevel = {201, 301};
    struct Case {
        int32_t campaign, stars, copy;
        player::Copies::MythicalLock lock;
    };
    // The campaign must be past the named stage: at 201 the first is closed, at 202 open. The
    // campaign is also looked at first, so the third case says Campaign although 3 stars are too
    // few as well. Of the 9 stars of copy 1, 4 are enough to open copy 2.
    for (auto [campaign, stars, copy, lock] :
         {Case{201, 0, 1, Campaign}, Case{202, 0, 1, None}, Case{202, 3, 2, Campaign},
          Case{302, 0, 2, Stars}, Case{302, 3, 2, Stars}, Case{302, 4, 2, None}}) {
        info.mutable_copy()->set_copyid(campaign);
        // Without this the stars of the case before would remain, since a better result is kept.
        player.copies->MythicalCopyPassed.Clear();
        if (stars) player.copies->AddMythicalCopyPass(101, stars);
        EXPECT_EQ(player.copies->LockOfMythicalCopy(copy), lock)
            << campaign << ' ' << stars << ' ' << copy;
    }
    // A pass in 201 belongs to copy 2 and opens it, although stage 101 lies before its 301 and
    // copy 1 has too few stars.
    player.copies->AddMythicalCopyPass(201, 1);
    info.mutable_copy()->set_copyid(101);
    EXPECT_EQ(player.copies->LockOfMythicalCopy(2), None) << "it was fought before";
}

TEST_F(ModeTest, ABeatenBossLeadsToTheStageThatHisRowNames) {
    AddRows<Config::copy>("records { id: 110 next_id: 201 }");
    TestServer server(engine);
    info.mutable_copy()->set_copyid(110);
    server.Send(Make<Msg::CopyBossPassA>("err: ERR_CopyData"));
    server.Settle();
    EXPECT_EQ(info.copy().copyid(), 110) << "it was refused";
    // An answer without err counts as a win. The next stage comes from next_id, 201, and isn't 110
    // + 1; the idle copy moves along.
    server.Send(Make<Msg::CopyBossPassA>(""));
    server.Settle();
    EXPECT_EQ(info.copy().copyid(), 201);
    EXPECT_EQ(info.copy().idlecopyid(), 201);
}

TEST_F(ModeTest, EventCopiesAndMissionsCallWhenThereIsSomethingToDo) {
    AddRows<Config::event_copy>(
        R"(records { id: 1 type: 1 req_level: 40 } records { id: 2 type: 1 req_level: 10 }
                                   records { id: 3 type: 4 })");
    config::LuaFunc::instance().KEventCopyLimitTimes = 2;
    auto copy = std::make_shared<Msg::EventCopyInfo>();
    // Types 1 and 9 share one record, so using up the attempts of one does so for the other. Type
    // 4 has its own, still unused, and yet must not call.
    player.copies->EventCopyMap = {
        {1, copy}, {4, std::make_shared<Msg::EventCopyInfo>()}, {9, copy}};
    EXPECT_TRUE(player.copies->CheckEventCopy(1) && player.copies->CheckEventCopy());
    copy->set_passtimes(2);
    EXPECT_FALSE(player.copies->CheckEventCopy(1) || player.copies->CheckEventCopy())
        << "the skill copy calls nobody";
    // Bought attempts add to the limit: 2 + 1 leaves one after two passes.
    copy->set_boughttimes(1);
    EXPECT_TRUE(player.copies->CheckEventCopy(1));
    // Level 9 is below 10, the lowest req_level of type 1, and type 9 has no rows to open it.
    info.set_level(9);
    EXPECT_FALSE(player.copies->CheckEventCopy(1) || player.copies->CheckEventCopy(9));

    AddRows<Config::hero_mission>("records { id: 5 star: 2 }");
    // Star 2 takes the second time, 60 seconds: silent after 59, calling at 60.
    config::LuaFunc::instance().KHeroMissionTime = {10, 60};
    // Mission 5 hasn't been started, and mission 6 has no row; neither may call, though the latter
    // began long ago.
    player.missions->SetHeroMissions({Make<Msg::HeroMission>("missionID: 5"),
                                      Make<Msg::HeroMission>("missionID: 6 startTime: 1")});
    EXPECT_FALSE(player.missions->CheckHeroMission());
    Change(player.missions->HeroMissions.Get(5)).set_starttime(KNow - 59);
    EXPECT_FALSE(player.missions->CheckHeroMission());
    now += 1;
    EXPECT_TRUE(player.missions->CheckHeroMission());
}

TEST_F(ModeTest, FullRecordsOfBattlesLoseTheOldest) {
    config::LuaFunc::instance().KMaxPVPBattleRecordNum = 3;
    // Returns the ids that are kept, in the order of the list, so one string shows who stayed and
    // who went.
    auto add = [&](int64_t id, int32_t time) {
        player.pvp->AddBattleRecord(Make<Msg::PVPBattleRecordDetail>(
            "br { battleID: " + std::to_string(id) + " timestamp: " + std::to_string(time) + " }"));
        std::string ids;
        for (auto& [kept, record] : player.pvp->PVPBattleRecordList) ids += std::to_string(kept);
        return ids;
    };
    add(1, 20);
    add(2, 10);
    EXPECT_EQ(add(3, 10), "123");
    EXPECT_EQ(add(3, 99), "123") << "known already";
    EXPECT_EQ(add(4, 5), "123") << "older than all";
    EXPECT_EQ(add(5, 10), "123") << "of three alike the new one goes";
    // Battles 2 and 3 are equally old at 10; the newer battle 6 pushes out 2, the first of them. A
    // battle as old as the oldest, like 5 above, doesn't get in.
    EXPECT_EQ(add(6, 30), "136");
}

TEST_F(ModeTest, TheLadderNamesItsGuardsAndItsAwards) {
    AddRows<Config::ladder_achievement>(
        "records { id: 1 req_rank: 3 } records { id: 2 req_rank: 5 }");
    EXPECT_FALSE(player.pvp->CheckLadderAwardRp());
    player.pvp->SetLadderInfo(Make<Msg::GetLadderInfoA>(R"(
        LadderRankMax: 5 LadderReputation: 70 infoRank3 { rank: 1 playerID: 200000 }
        infoCurrent { rank: 40 } infoCurrent { rank: 41 playerID: 300000 })"));
    // An opponent without a playerID is a guard, whose id is worked out from his rank 40; rank 41
    // has a real player and keeps his id.
    EXPECT_EQ(player.pvp->LadderCurOppoList[0]->playerid(),
              config::LuaFunc::instance().GetLadderGuard(40));
    EXPECT_EQ(player.pvp->LadderCurOppoList[1]->playerid(), 300000);
    EXPECT_EQ(info.reputation(), 70);
    // The best rank 5 satisfies row 2 but not row 1, which wants 3. So once award 2 is received
    // nothing is left to fetch.
    EXPECT_TRUE(player.pvp->CheckLadderAwardRp());
    player.pvp->LadderAchievementReceived.Set(2, true);
    EXPECT_FALSE(player.pvp->CheckLadderAwardRp());
}

TEST_F(ModeTest, TheAnalyticsHearWhatACopyHasPaid) {
    const auto paid = Make<Msg::AwardDirectlyEventCopyA>(R"(
        lootObjList { objType: EObject_Money num: 100 } lootObjList { objType: EObject_Title num: 1 }
        lootObjList { objType: EObject_ForgeStone num: 2 })");
    // Each object gives one text of name, plus sign, number and a closing comma, in the order of
    // the list. The names are there although the test adds no rows for them.
    EXPECT_THAT(player::RewardTexts(paid.lootobjlist()),
                ElementsAre("金币+100,", "称号+1,", "锻造石+2,"));
}
