/*
 * Checks what changes with time or progress: the daily, weekly and monthly updates, the recharge
 * tracks, the functions that open with the stage and the speed of battle. Tests put values into
 * the player's parts, run an update or a setter and read the parts again. The clock is the
 * fixture's now; a daily update also carries its own time, and the two can differ.
 */
#include "config/GameConfigManager.h"
#include "config/LuaFunc.h"
#include "config/tables/activity.pb.h"
#include "config/tables/iap.pb.h"
#include "engine/core/Clock.h"
#include "player/PlayerData.h"
#include "player/parts/Guild.h"
#include "proto/Activities.pb.h"
#include "proto/Friends.pb.h"
#include "proto/Guild.pb.h"
#include "proto/Maps.h"
#include "proto/Notices.pb.h"
#include "proto/PlayerRecords.pb.h"
#include "tests/player/support/PlayerFixture.h"

namespace {

// Every test starts with five purchases, each with 3 times and 5 days left. Four have a row in the
// table, each with another product_type; "unknown" has none and shows that such a purchase keeps
// its count in every update.
struct TimeTest : PlayerFixture {
    TimeTest() {
        AddRows<Config::iap>(R"(
            records { id: 'card' product_type: 2 } records { id: 'day' product_type: 8 }
            records { id: 'week' product_type: 4 } records { id: 'month' product_type: 5 }
        )");
        for (auto* id : {"card", "day", "week", "month", "unknown"})
            player.purchases->IapInfoMap.Set(
                id, std::make_shared<Msg::IapInfo>(Make<Msg::IapInfo>("times: 3 leftDays: 5")));
    }
    // One digit for each purchase, in the order they were set: "33333" at the start, "30333" once
    // "day" is reset.
    std::string Times() {
        std::string times;
        for (auto& [id, bought] : player.purchases->IapInfoMap)
            times += std::to_string(bought->times());
        return times;
    }
    static std::shared_ptr<Msg::DailyRechargeInfo> Recharge(int32_t day,
                                                            Msg::TDailyRechargeStatus status) {
        auto track = std::make_shared<Msg::DailyRechargeInfo>();
        track->set_curday(day);
        proto::EntryFor(track->mutable_rechargestatus(), day)->set_value(status);
        return track;
    }
};

}  // namespace

TEST_F(TimeTest, DaysTurnAtTheChannelsMidnight) {
    // At UTC+8, second 0 is 08:00 and second 57600 is the next midnight, so a day has turned
    // there, while in UTC it is 16:00 of the same day.
    now = 16 * 3600;
    EXPECT_EQ(player.serverTime->GetDayFromTime(0), 0);
    UseMakersChannel();
    EXPECT_EQ(player.serverTime->GetDayFromTime(0), 1);
}

TEST_F(TimeTest, TheDaysTurnForgetsWhatWasDoneToday) {
    auto& lua = config::LuaFunc::instance();
    lua.KAccumulatedCheckInDuration = 14;
    // The fortnight from this check-in ends at KNow + 1, one second after the time in the first
    // push.
    info.set_lastaccumulatedcheckinat(KNow - 14 * KDay + 1);
    info.set_accumulatedcheckintimes(9);
    player.welfare->AccumulatedCheckInStatus = {{7, true}};
    player.copies->EventCopyMap.Set(1,
                                    std::make_shared<Msg::EventCopyInfo>(
                                        Make<Msg::EventCopyInfo>("passTimes: 2 boughtTimes: 1")));
    Change(player.quests->LootQuests).mutable_infodaily()->add_num();
    Change(player.quests->LootQuests).mutable_infoweek()->add_num();
    player.friends->AddFriend(Make<Msg::FriendDetailInfo>(
        "fi { playerID: 5 isSendGift: true giftStatus: EFriendGiftStatusType_Recieved }"));
    player.pvp->PVPTimes = player.welfare->DailyAdProgress = 4;
    player.redDots->DailyRPStatus.Set(Msg::EDailyRedPointType_MonthCard, true);
    player.missions->SetHeroMissions({Make<Msg::HeroMission>("missionID: 1 heroIDList: [1, 2]")});
    info.set_fastbattletimes(3);
    info.set_idlebufftimes(2);
    player::PlayerData::instance().guild->guildSelf =
        std::make_shared<Msg::GuildSelf>(Make<Msg::GuildSelf>("guild_sign: 1 raid_times: 2"));
    // Notifications from the setup are dropped, so the list checked below holds just those of the
    // update.
    TakeEvents();

    auto push = Make<Msg::NotifyPlayerDailyUpdate>(R"(
        heroMissionList { missionID: 3 heroIDList: 8 } lastDailyUpdate: 1000000000
        loginAward { awardCanRecieve: 5 })");
    player.serverTime->DailyUpdate(push);
    EXPECT_EQ(player.copies->EventCopyMap.Get(1)->passtimes(), 0);
    EXPECT_TRUE(player.quests->LootQuests->infodaily().num().empty());
    EXPECT_FALSE(player.quests->LootQuests->infoweek().num().empty());
    EXPECT_EQ(player.friends->FriendList.Get(5)->fi().giftstatus(),
              Msg::EFriendGiftStatusType_NotSend);
    // The sum was 4 + 4 + 3 before the update; all three counters have to be reset for it to be 0.
    EXPECT_EQ(player.pvp->PVPTimes + player.welfare->DailyAdProgress + info.fastbattletimes(), 0);
    EXPECT_EQ(info.idlebufftimes(), 0);
    // Heroes 1 and 2 are free again, as the pushed missions replace the old ones.
    EXPECT_EQ(player.missions->HeroIDInMission(), std::set<int64_t>{8});
    EXPECT_EQ(info.lastdailyupdate() + info.loginaward().awardcanrecieve(), 1000000005);
    EXPECT_EQ(player::PlayerData::instance().guild->guildSelf->raid_times(), 0);
    EXPECT_EQ(Times(), "30333");
    // The card keeps its count of 3 but loses one of its 5 days.
    EXPECT_EQ(player.purchases->IapInfoMap.Get("card")->leftdays(), 4);
    EXPECT_TRUE(player.redDots->DailyRPStatus.Get(Msg::EDailyRedPointType_MonthCard));
    EXPECT_EQ(info.accumulatedcheckintimes(), 9) << "one second of the fortnight is left";
    EXPECT_THAT(TakeEvents(),
                ElementsAre(NotificationMsg::HeroMissionChange, NotificationMsg::PlayerInfoChange));

    // By the time in this push the 14 days are over, though now is still KNow.
    push.set_lastdailyupdate(KNow + 1);  // the clock here lags behind
    Change(player.purchases->IapInfoMap.Get("card")).set_leftdays(1);
    player.serverTime->DailyUpdate(push);
    // The count goes to 0 and the next fortnight starts at the push's time, so the sum is KNow +
    // 1.
    EXPECT_EQ(info.accumulatedcheckintimes() + info.lastaccumulatedcheckinat(), KNow + 1);
    EXPECT_EQ(player.welfare->AccumulatedCheckInStatus, (player::Flags{{7, false}}));
    // The last day stays: 5 became 4 in the first update, but 1 does not become 0.
    EXPECT_EQ(player.purchases->IapInfoMap.Get("card")->leftdays(), 1);
}

TEST_F(TimeTest, WeekAndMonthForgetTheirOwn) {
    Change(player.quests->LootQuests).mutable_infodaily()->add_num();
    Change(player.quests->LootQuests).mutable_infoweek()->add_num();
    player.serverTime->WeeklyUpdate(Make<Msg::NotifyPlayerWeeklyUpdate>("nextWeeklyUpdateTime: 7"));
    EXPECT_EQ(Times(), "33033");
    EXPECT_TRUE(player.quests->LootQuests->infoweek().num().empty());
    EXPECT_FALSE(player.quests->LootQuests->infodaily().num().empty());
    player.serverTime->MonthlyUpdate(
        Make<Msg::NotifyPlayerMonthlyUpdate>("nextMonthlyUpdateTime: 30"));
    // The week's 0 is left from the update before; this one adds the month's.
    EXPECT_EQ(Times(), "33003");
    EXPECT_EQ(info.nextweeklyupdatetime() + info.nextmonthlyupdatetime(), 37);
}

TEST_F(TimeTest, ARechargeMovesOnOnceItsDayIsPaid) {
    config::LuaFunc::instance().KDailyRechargeDuration = 5 * KDay;
    AddRows<Config::activity>("records { id: 3 activity_type: 6 }");
    struct Case {
        int32_t day;
        Msg::TDailyRechargeStatus status;
        int32_t next;
    };
    // A satisfied or received day moves on by one, day 5 is the last and stays, and a day that is
    // not satisfied waits.
    for (auto [day, status, next] : {Case{4, Msg::EDailyRechargeStatus_Satisfied, 5},
                                     {5, Msg::EDailyRechargeStatus_Satisfied, 5},
                                     {2, Msg::EDailyRechargeStatus_Received, 3},
                                     {2, Msg::EDailyRechargeStatus_NotSatisfied, 2}}) {
        player.dailyRecharge->DailyRechargeRookie = Recharge(day, status);
        player.dailyRecharge->DailyRechargeActivity = Recharge(day, status);
        player.serverTime->DailyUpdate({});
        EXPECT_EQ(player.dailyRecharge->DailyRechargeRookie->curday(), next);
        EXPECT_EQ(player.dailyRecharge->DailyRechargeActivity->curday(), day)
            << "no such activity goes on";
    }
    info.set_createtime(KNow - 2 * KDay);
    info.set_lastdailyupdate(KNow - 100);
    // Three days counted from the last update at KNow - 100 end 259100 seconds from now.
    EXPECT_EQ(player.dailyRecharge->GetDailyRechargeRookieLeftTime(), 3 * KDay - 100)
        << "two of five are over";
    player.activities->ActivityList.Set(3, std::make_shared<Msg::ActivityUnit>());
    // The player is now 11 days old, past the 5 days of the rookie track, so that track stands
    // still. Activity 3 is in the list by now, so the other track moves from 1 to 2.
    now += 9 * KDay;
    player.dailyRecharge->DailyRechargeRookie = Recharge(1, Msg::EDailyRechargeStatus_Satisfied);
    player.dailyRecharge->DailyRechargeActivity = Recharge(1, Msg::EDailyRechargeStatus_Satisfied);
    player.serverTime->DailyUpdate({});
    EXPECT_EQ(player.dailyRecharge->DailyRechargeRookie->curday(), 1);
    EXPECT_EQ(player.dailyRecharge->DailyRechargeActivity->curday(), 2);
}

TEST_F(TimeTest, FunctionsOpenBehindTheirStage) {
    Change(player.GameConf)
        .MergeFrom(Make<Msg::GameConfig>("gameFunctionUnlockCopy { key: 11 value: 10105 }"));
    // The stage in the table has to be passed, not just reached: 10105 is still shut, 10106 is
    // open.
    for (auto [copy, isOpen] : {std::pair(10105, false), {10106, true}}) {
        info.mutable_copy()->set_copyid(copy);
        EXPECT_EQ(player.unlocks->IsGameFunctionEnable(Msg::EGameFunction_Arena), isOpen) << copy;
    }
    // 10105 is split into 101 and 05 and shown as "101-5"; a function without an entry has no text
    // and stays shut.
    EXPECT_EQ(player.unlocks->StringGameFunctionUnlockCopy(Msg::EGameFunction_Arena), "101-5");
    EXPECT_EQ(player.unlocks->StringGameFunctionUnlockCopy(Msg::EGameFunction_Mail), "");
    EXPECT_FALSE(player.unlocks->IsGameFunctionEnable(Msg::EGameFunction_Mail));

    player.unlocks->NewGameFunctions = {Msg::EGameFunction_CampSkill};
    player.roleUnit->IsShowGodSkillRP = true;
    // Mail is not among the new functions, so the dot stays; CampSkill is, and its dot goes with
    // it.
    player.unlocks->KnowNewFunction(Msg::EGameFunction_Mail);
    EXPECT_TRUE(player.roleUnit->IsShowGodSkillRP);
    player.unlocks->KnowNewFunction(Msg::EGameFunction_CampSkill);
    EXPECT_FALSE(player.roleUnit->IsShowGodSkillRP || !player.unlocks->NewGameFunctions.empty());
}

TEST_F(TimeTest, TheBattlesSpeedIsOneOfThree) {
    auto& settings = config::GameConfigManager::instance();
    // A speed outside 0 to 2 runs at scale 1 but is still stored as it came. Being last, it also
    // leaves the shared clock at scale 1.
    for (auto [speed, scale] : {std::pair(0, 1.f),
                                {1, settings.BattleSpeedMulti},
                                {2, settings.BattleSpeedMultiX3},
                                {7, 1.f}}) {
        player.unlocks->SetBattleSpeed(speed);
        EXPECT_EQ(engine::Clock::Scale(), scale);
        EXPECT_EQ(info.battlespeed(), speed);
    }
}
