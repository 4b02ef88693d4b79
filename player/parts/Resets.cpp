#include "config/LuaFunc.h"
#include "player/GuildManager.h"
#include "player/PlayerData.h"
#include "player/Post.h"
#include "proto/Daily.pb.h"
#include "proto/Friends.pb.h"
#include "proto/Guild.pb.h"
#include "proto/Notices.pb.h"
#include "proto/Player.pb.h"
#include "proto/PlayerRecords.pb.h"

namespace player {
namespace {

constexpr int32_t KLastRechargeDay = 5;

void ForgetQuests(Msg::LoopQuestInfo& quests) {
    quests.clear_num();
    quests.clear_get();
    quests.clear_scoreget();
}

void ResetModes(PlayerData& player, const Msg::NotifyPlayerDailyUpdate& msg) {
    for (auto& [type, copy] : player.EventCopyMap) {
        copy->set_passtimes(0);
        copy->set_boughttimes(0);
    }
    ForgetQuests(*player.LootQuests->mutable_infodaily());
    player.SetHeroMissions({msg.heromissionlist().begin(), msg.heromissionlist().end()});
    for (auto& [playerID, friendInfo] : player.FriendList) {
        friendInfo->mutable_fi()->set_issendgift(false);
        friendInfo->mutable_fi()->set_giftstatus(Msg::EFriendGiftStatusType_NotSend);
    }
    player.PVPTimes = player.PVPRefreshTimes = 0;
    player.DailyAdProgress = 0;
}

void ResetRecord(Msg::PlayerInfo& info, const Msg::NotifyPlayerDailyUpdate& msg) {
    info.set_refreshherotalenttimes(0);
    info.set_adawardtimes(0);
    info.set_challengefailedtimes(0);
    info.set_lastdailyupdate(msg.lastdailyupdate());
    *info.mutable_loginaward() = msg.loginaward();
    info.set_isalchemyad(false);
    info.set_isheromissionad(false);
    info.set_friendgiftdailysent(0);
    info.set_friendgiftdailyreceived(0);
    info.set_fastbattletimes(0);
    info.set_isgetdayfree(false);
    info.set_dailyaccumulatedrmb(0);
    info.set_isnonoticeboard(false);
    info.set_isherodecomposeprompt(false);
}

void ResetGuild(PlayerData& player) {
    if (auto guild = GuildManager::instance().guildSelf) {
        guild->set_guild_sign(0);
        guild->set_raid_times(0);
    }
    if (auto monster = player.GuildMonsterPInfo) {
        monster->set_contributionindex(0);
        monster->set_battletimes(0);
    }
}

void RestartCheckIn(PlayerData& player, int32_t now) {
    int64_t duration = config::LuaFunc::instance().KAccumulatedCheckInDuration *
                       int64_t{ServerTime::KSecondsOfDay};
    auto& info = *player.PlayerInfo;
    if (player.GetCurrentTimestamp() - int64_t{info.lastaccumulatedcheckinat()} < duration) return;
    info.set_accumulatedcheckintimes(0);
    info.set_lastaccumulatedcheckinat(now);
    for (auto& [times, isReceived] : player.AccumulatedCheckInStatus) isReceived = false;
}

void NextRechargeDay(const std::shared_ptr<Msg::DailyRechargeInfo>& track, bool isRunning) {
    if (!track || !isRunning || track->curday() >= KLastRechargeDay) return;
    for (auto& day : track->rechargestatus())
        if (day.key() == track->curday() && (day.value() == Msg::EDailyRechargeStatus_Satisfied ||
                                             day.value() == Msg::EDailyRechargeStatus_Received)) {
            track->set_curday(track->curday() + 1);
            return;
        }
}

}  // namespace

void ServerTime::DailyUpdate(const Msg::NotifyPlayerDailyUpdate& msg) {
    auto& player = PlayerData::instance();
    ResetModes(player, msg);
    ResetRecord(*player.PlayerInfo, msg);
    ResetGuild(player);
    for (auto& card : player.PurchasesOf(Msg::EIapType_Month))
        if (card->leftdays() > 1) card->set_leftdays(card->leftdays() - 1);
    player.AllowAgain(Msg::EIapType_LimitDay);
    RestartCheckIn(player, msg.lastdailyupdate());
    NextRechargeDay(player.DailyRechargeRookie, player.IsDailyRechargeRookie());
    NextRechargeDay(player.DailyRechargeActivity, player.IsDailyRechargeActivity());
    for (auto name :
         {NotificationMsg::DailyAdChange, NotificationMsg::RPEventCopy, NotificationMsg::RPFriend,
          NotificationMsg::RPLoginAward, NotificationMsg::RefreshAccumulatedCheckIn})
        Post(name);
}

void ServerTime::WeeklyUpdate(const Msg::NotifyPlayerWeeklyUpdate& msg) {
    auto& player = PlayerData::instance();
    player.PlayerInfo->set_nextweeklyupdatetime(msg.nextweeklyupdatetime());
    player.AllowAgain(Msg::EIapType_LimitWeek);
    ForgetQuests(*player.LootQuests->mutable_infoweek());
}

void ServerTime::MonthlyUpdate(const Msg::NotifyPlayerMonthlyUpdate& msg) {
    auto& player = PlayerData::instance();
    player.PlayerInfo->set_nextmonthlyupdatetime(msg.nextmonthlyupdatetime());
    player.AllowAgain(Msg::EIapType_LimitMonth);
}

}  // namespace player
