/*
 * Feeds finished deeds into the player's achievements, daily and weekly quests, pass, rookie
 * quests, activity quests and check-ins, and checks when each of them calls for attention. The
 * fixture fills small config tables first, because the thresholds come from them. The tests then
 * compare stored progress, the answers of the Check methods and the lines gathered in reported.
 * State builds up within a test, and moving now forward takes the player past the time limits.
 */
#include "config/LuaFunc.h"
#include "config/tables/achievement.pb.h"
#include "config/tables/activity.pb.h"
#include "config/tables/activity_accumulation.pb.h"
#include "config/tables/activity_quest.pb.h"
#include "config/tables/quest_award.pb.h"
#include "config/tables/quest_loop.pb.h"
#include "config/tables/rookie_checkin.pb.h"
#include "config/tables/rookie_quest.pb.h"
#include "proto/Activities.pb.h"
#include "proto/Maps.h"
#include "proto/PlayerRecords.pb.h"
#include "tests/player/support/PlayerFixture.h"

namespace {

struct QuestTest : PlayerFixture {
    QuestTest() {
        // Rows 1 and 2 share quest type 5, so one FinishedLoopQuest call feeds both the daily and
        // the weekly count. Row 3 shares it too, but its type 9 belongs to neither and must leave
        // no trace in them.
        AddRows<Config::quest_loop>(R"(
            records { id: 1 type: 1 quest_type: 5 require_times: 3 score: 20 }
            records { id: 2 type: 2 quest_type: 5 require_times: 10 score: 30 }
            records { id: 3 type: 9 quest_type: 5 require_times: 1 }
        )");
        AddRows<Config::quest_award>(R"(
            records { id: 11 type: 1 require_score: 20 } records { id: 12 type: 2 require_score: 30 }
            records { id: 31 type: 3 require_score: 100 }
        )");
        // Records 1, 2 and 3 are links of one chain that asks for 2, 4 and 10. They stand here out
        // of order, so nothing may lean on the order of rows.
        AddRows<Config::rookie_quest>(R"(
            records { id: 3 day: 1 quest_type: 3 require_times: 10 score: 5 }
            records { id: 1 day: 1 quest_type: 3 require_times: 2 score: 1 }
            records { id: 2 day: 1 quest_type: 3 require_times: 4 score: 3 }
            records { id: 9 day: 2 quest_type: 19 param: 5 require_times: 1 }
            records { id: 20 day: 1 quest_type: 14 require_times: 1000 }
        )");
        OpenAllFunctions();
    }
    std::shared_ptr<Msg::RookieQuestInfo> AddChain(int32_t day, int32_t record) {
        auto chain = std::make_shared<Msg::RookieQuestInfo>();
        chain->set_currecord(record);
        player.quests->RookieQuests[day].push_back(chain);
        return chain;
    }
};

}  // namespace

TEST_F(QuestTest, AchievementsCountOrTakeTheBestOrFollowThePlayer) {
    struct Case {
        int32_t type, before, count, after;
    };
    info.mutable_copy()->set_copyid(305);
    player.pvp->PVPScore = 40;
    // Wheel adds (30 + 2), HeroLevel keeps the higher value, and PassCopy takes the count even
    // when it is lower. PlayerLevel, PassMap and ArenaScore ignore the count and read the player,
    // as the 40 comes from PVPScore.
    for (auto [type, before, count, after] : {Case{Msg::EAchievementType_PlayerLevel, 1, 1, 10},
                                              {Msg::EAchievementType_PassMap, 0, 1, 2},
                                              {Msg::EAchievementType_HeroLevel, 30, 20, 30},
                                              {Msg::EAchievementType_HeroLevel, 30, 35, 35},
                                              {Msg::EAchievementType_PassCopy, 30, 20, 20},
                                              {Msg::EAchievementType_ArenaScore, 30, 1, 40},
                                              {Msg::EAchievementType_Wheel, 30, 2, 32}}) {
        auto achievement = std::make_shared<Msg::AchievementInfo>();
        achievement->set_progress(before);
        player.quests->Achievements.Set(type * 100 + 7, achievement);
        player.quests->AddAchievementProgress(type, 7, count);
        // Nothing is stored for parameter 8, so this call must change nothing; if it reached the
        // entry for 7, Wheel would end at 34.
        player.quests->AddAchievementProgress(type, 8, count);
        EXPECT_EQ(achievement->progress(), after) << type;
    }
}

TEST_F(QuestTest, ADoneQuestWaitsThenItsChestDoes) {
    player.quests->FinishedLoopQuest(5, 2);
    EXPECT_FALSE(player.quests->CheckDailyQuest());
    // 2 + 7 = 9 passes the daily 3, where the count stops, but falls one short of the weekly 10.
    player.quests->FinishedLoopQuest(5, 7);
    auto& today = *Change(player.quests->LootQuests).mutable_infodaily();
    EXPECT_EQ(proto::ToMap(today.num()), (player::Counts{{1, 3}})) << "no more than it asks for";
    EXPECT_EQ(proto::ToMap(player.quests->LootQuests->infoweek().num()), (player::Counts{{2, 9}}));
    EXPECT_TRUE(player.quests->CheckDailyQuest() && !player.quests->CheckWeeklyQuest());
    proto::EntryFor(today.mutable_get(), 1)->set_value(true);
    // Taking quest 1 pays its 20 points, exactly what chest 11 requires, so the same check stays
    // true for another reason.
    EXPECT_EQ(player.quests->GetDailyQuestScoreGet(), 20);
    EXPECT_TRUE(player.quests->CheckDailyQuest()) << "the chest";
    proto::EntryFor(today.mutable_scoreget(), 11)->set_value(true);
    EXPECT_FALSE(player.quests->CheckDailyQuest());
}

TEST_F(QuestTest, ThePassHasAFreePartAndABoughtOne) {
    config::LuaFunc::instance().KLoopQuestsMoneyStart = KDay;
    // A true status means the pass was already looked at today, which leaves only unclaimed
    // rewards to raise the check.
    player.redDots->DailyRPStatus.Set(Msg::EDailyRedPointType_BattlePass, true);
    auto& quests = Change(player.quests->LootQuests);
    quests.set_loopquestmoney(100);
    EXPECT_FALSE(player.quests->CheckBattlePass()) << "it begins on the second day";
    now += KDay;
    EXPECT_TRUE(player.quests->CheckBattlePass());
    // Score 100 reaches row 31. A claim value of 1 stands for the free part taken and 2 for both,
    // so buying the pass makes a claim of 1 incomplete again.
    auto claim = proto::EntryFor(quests.mutable_loopquestmoneyget(), 31);
    claim->set_value(1);
    EXPECT_FALSE(player.quests->CheckBattlePass());
    quests.set_loopquestisbattlepass(1);
    EXPECT_TRUE(player.quests->CheckBattlePass());
    claim->set_value(2);
    EXPECT_FALSE(player.quests->CheckBattlePass());
    player.redDots->DailyRPStatus.Clear();
    EXPECT_TRUE(player.quests->CheckBattlePass()) << "not looked at today";
}

TEST_F(QuestTest, RookieQuestsCountForAWeek) {
    UseMakersChannel();
    config::LuaFunc::instance().KRookieQuestTime = 7 * KDay;
    auto summons = AddChain(1, 2), heroes = AddChain(2, 9), power = AddChain(1, 20);
    summons->set_progress(3);
    // Record 2 asks for 4: 3 + 2 = 5 passes it and reports, and 5 + 2 = 7 counts on without a
    // second report.
    player.quests->AddRookieQuestProgress(3, 0, 2);
    player.quests->AddRookieQuestProgress(3, 0, 2);
    EXPECT_EQ(summons->progress(), 7);
    EXPECT_THAT(reported, ElementsAre("rookie_quest finish 2"));
    EXPECT_TRUE(player.quests->CheckRookieQuestByDay(1));
    player.quests->AddRookieQuestProgress(19, 4, 1);
    EXPECT_EQ(heroes->progress(), 0) << "too few stars";
    player.quests->AddRookieQuestProgress(19, 5, 1);
    EXPECT_EQ(heroes->progress(), 1);
    EXPECT_FALSE(player.quests->CheckRookieQuestByDay(2)) << "that is tomorrow";
    // Quest type 14 keeps the best value, so 300 after 500 does not make 800.
    player.quests->AddRookieQuestProgress(14, 0, 500);
    player.quests->AddRookieQuestProgress(14, 0, 300);
    EXPECT_EQ(power->progress(), 500);

    // Only links already behind the player count: record 1 gives 1, and completing record 2 adds
    // its 3.
    EXPECT_EQ(player.quests->RookieQuestScore(), 1);
    summons->set_iscompleted(true);
    EXPECT_EQ(player.quests->RookieQuestScore(), 4);

    now += 7 * KDay + 1;
    player.quests->AddRookieQuestProgress(3, 0, 2);
    EXPECT_EQ(summons->progress(), 7);
    EXPECT_FALSE(player.quests->CheckRookieQuest() || player.quests->IsRookieQuestShow());
}

TEST_F(QuestTest, AnActivitysQuestEndsAtWhatItAsksFor) {
    UseMakersChannel();
    AddRows<Config::activity>(
        "records { id: 1 activity_type: 1 } records { id: 2 activity_type: 4 }");
    AddRows<Config::activity_quest>(
        "records { id: 103 quest_type: 1 param1: 5 require_times: 10 repeat_times: 1 }");
    AddRows<Config::activity_accumulation>(
        "records { id: 201 req_vrmb: 6 } records { id: 202 req_vrmb: 30 }");
    player.activities->InitActivityList(Make<Msg::GetActivityInfoA>(R"(ai {
        activityList { activityID: 1 activityQuestMap { key: 103 value { questID: 103 progress: 9 } } }
        activityList { activityID: 2 } })"));
    player.activities->AddActivityQuestProgress(1, 4, 0, 5);
    EXPECT_EQ(player.activities->ActivityList.Get(1)->activityquestmap(0).value().progress(), 9);
    // Only a call that matches param1 counts; 9 + 5 is cut to 10, and the second round neither
    // raises it nor reports again.
    for (int i = 0; i < 2; ++i) player.activities->AddActivityQuestProgress(1, 5, 0, 5);
    EXPECT_EQ(player.activities->ActivityList.Get(1)->activityquestmap(0).value().progress(), 10);
    EXPECT_TRUE(player.activities->CheckAcitivityQuest(1) &&
                !player.activities->CheckAcitivityQuest(2));
    EXPECT_FALSE(player.activities->IsAllActivityQusetFinished(1));

    player.activities->ActivityAccumulatedRmb = 6;
    EXPECT_TRUE(player.activities->CheckAcitivityQuest(2));
    Change(player.activities->ActivityList.Get(2)).set_activitysellbought(1);
    EXPECT_FALSE(player.activities->CheckAcitivityQuest(2));
    // The step from 6 to 40 crosses only 30; 6 was reached before, so row 201 is not reported.
    // Reports carry short numbers, 3 for quest 103 and 2 for row 202.
    player.activities->ScanActivityAccumulated(6, 40);
    EXPECT_THAT(reported, ElementsAre("activity_summon finish 3", "activity_accumulate finish 2"));
}

TEST_F(QuestTest, CheckInsOfTheFirstDays) {
    for (int i = 1; i <= 10; ++i)
        AddRows<Config::rookie_checkin>("records { id: " + std::to_string(i) + " }");
    EXPECT_TRUE(player.welfare->CheckRookieCheckIn());
    player.welfare->RookieCheckInReceived = {1};
    EXPECT_FALSE(player.welfare->CheckRookieCheckIn());
    now += 8 * KDay;
    EXPECT_TRUE(player.welfare->CheckRookieCheckIn());
    // Seven check-ins end the calls although ten rows exist and eight days have gone by, yet the
    // check-in still shows.
    player.welfare->RookieCheckInReceived = {1, 2, 3, 4, 5, 6, 7};
    EXPECT_FALSE(player.welfare->CheckRookieCheckIn());
    EXPECT_TRUE(player.welfare->IsRookieCheckInShow());
}
