// The part of ServerTime that begins a new day, week or month.
#include "config/LuaFunc.h"
#include "config/NewDay.h"
#include "player/Change.h"
#include "player/GuildManager.h"
#include "player/PlayerData.h"
#include "player/Post.h"
#include "player/Pushes.h"
#include "player/parts/Copies.h"
#include "player/parts/DailyRecharge.h"
#include "player/parts/Friends.h"
#include "player/parts/GuildMonster.h"
#include "player/parts/Missions.h"
#include "player/parts/Purchases.h"
#include "player/parts/Pvp.h"
#include "player/parts/Quests.h"
#include "player/parts/ServerTime.h"
#include "player/parts/Welfare.h"
#include "proto/Daily.pb.h"
#include "proto/Friends.pb.h"
#include "proto/Guild.pb.h"
#include "proto/Notices.pb.h"
#include "proto/Player.pb.h"
#include "proto/PlayerRecords.pb.h"

using config::ForgetDay;

namespace player {
namespace {

constexpr int32_t KLastRechargeDay = 5;

void ForgetQuests(Msg::LoopQuestInfo& quests) {
    quests.clear_num();
    quests.clear_get();
    quests.clear_scoreget();
}

void ResetModes(PlayerData& player, const Msg::NotifyPlayerDailyUpdate& msg) {
    for (auto& [type, copy] : player.copies->EventCopyMap) ForgetDay(Change(copy));
    ForgetQuests(*Change(player.quests->LootQuests).mutable_infodaily());
    player.missions->SetHeroMissions({msg.heromissionlist().begin(), msg.heromissionlist().end()});
    for (auto& [playerID, friendInfo] : player.friends->FriendList)
        ForgetDay(*Change(friendInfo).mutable_fi());
    player.pvp->PVPTimes = player.pvp->PVPRefreshTimes = 0;
    player.welfare->DailyAdProgress = 0;
}

void ResetRecord(Msg::PlayerInfo& info, const Msg::NotifyPlayerDailyUpdate& msg) {
    ForgetDay(info);
    info.set_lastdailyupdate(msg.lastdailyupdate());
    *info.mutable_loginaward() = msg.loginaward();
}

void ResetGuild(PlayerData& player) {
    if (auto guild = GuildManager::instance().guildSelf) ForgetDay(Change(guild));
    if (auto monster = player.guildMonster->GuildMonsterPInfo) ForgetDay(Change(monster));
}

void RestartCheckIn(PlayerData& player, int32_t now) {
    int64_t duration = config::LuaFunc::instance().KAccumulatedCheckInDuration *
                       int64_t{ServerTime::KSecondsOfDay};
    auto& info = Change(player.PlayerInfo);
    if (player.serverTime->GetCurrentTimestamp() - int64_t{info.lastaccumulatedcheckinat()} <
        duration)
        return;
    info.set_accumulatedcheckintimes(0);
    info.set_lastaccumulatedcheckinat(now);
    for (auto& [times, isReceived] : player.welfare->AccumulatedCheckInStatus) isReceived = false;
}

void NextRechargeDay(const Kept<Msg::DailyRechargeInfo>& track, bool isRunning) {
    if (!track || !isRunning || track->curday() >= KLastRechargeDay) return;
    for (auto& day : track->rechargestatus())
        if (day.key() == track->curday() && (day.value() == Msg::EDailyRechargeStatus_Satisfied ||
                                             day.value() == Msg::EDailyRechargeStatus_Received)) {
            Change(track).set_curday(track->curday() + 1);
            return;
        }
}

}  // namespace

void ServerTime::DailyUpdate(const Msg::NotifyPlayerDailyUpdate& msg) {
    auto& player = PlayerData::instance();
    ResetModes(player, msg);
    ResetRecord(Change(player.PlayerInfo), msg);
    ResetGuild(player);
    for (auto& card : player.purchases->PurchasesOf(Msg::EIapType_Month))
        if (card->leftdays() > 1) Change(card).set_leftdays(card->leftdays() - 1);
    player.purchases->AllowAgain(Msg::EIapType_LimitDay);
    RestartCheckIn(player, msg.lastdailyupdate());
    NextRechargeDay(player.dailyRecharge->DailyRechargeRookie,
                    player.dailyRecharge->IsDailyRechargeRookie());
    NextRechargeDay(player.dailyRecharge->DailyRechargeActivity,
                    player.dailyRecharge->IsDailyRechargeActivity());
    for (auto name :
         {NotificationMsg::DailyAdChange, NotificationMsg::RPEventCopy, NotificationMsg::RPFriend,
          NotificationMsg::RPLoginAward, NotificationMsg::RefreshAccumulatedCheckIn,
          NotificationMsg::HeroMissionChange, NotificationMsg::QuickHangRP,
          NotificationMsg::LoopQuestChange, NotificationMsg::PlayerInfoChange})
        Post(name);
}

void ServerTime::WeeklyUpdate(const Msg::NotifyPlayerWeeklyUpdate& msg) {
    auto& player = PlayerData::instance();
    auto& info = Change(player.PlayerInfo);
    info.set_nextweeklyupdatetime(msg.nextweeklyupdatetime());
    info.set_isgetweekfree(false);
    player.purchases->AllowAgain(Msg::EIapType_LimitWeek);
    ForgetQuests(*Change(player.quests->LootQuests).mutable_infoweek());
    Post(NotificationMsg::LoopQuestChange);
    Post(NotificationMsg::RefreshWelfareCCDWM);
}

void ServerTime::MonthlyUpdate(const Msg::NotifyPlayerMonthlyUpdate& msg) {
    auto& player = PlayerData::instance();
    auto& info = Change(player.PlayerInfo);
    info.set_nextmonthlyupdatetime(msg.nextmonthlyupdatetime());
    info.set_isgetmonthfree(false);
    player.purchases->AllowAgain(Msg::EIapType_LimitMonth);
    Post(NotificationMsg::RefreshWelfareCCDWM);
}

// ---------------------------------------------------------------- what the server tells

PUSH(NotifyPlayerDailyUpdate) {
    PlayerData::instance().serverTime->DailyUpdate(msg);
}

PUSH(NotifyPlayerWeeklyUpdate) {
    PlayerData::instance().serverTime->WeeklyUpdate(msg);
}

PUSH(NotifyPlayerMonthlyUpdate) {
    PlayerData::instance().serverTime->MonthlyUpdate(msg);
}

}  // namespace player
