// The part of ServerTime that begins a new day, week or month.
#include <algorithm>

#include "config/Turns.h"
#include "player/Change.h"
#include "player/PlayerData.h"
#include "player/Post.h"
#include "player/Pushes.h"
#include "player/parts/Copies.h"
#include "player/parts/DailyRecharge.h"
#include "player/parts/Friends.h"
#include "player/parts/Guild.h"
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

using config::BeginNextDay;
using config::ForgetDay;

namespace player {
namespace {

// ForgetDay clears the records that have daily fields of their own, while the plain counters are
// set to 0 by hand. The hero missions are the exception: their new list comes with the message.
void ResetModes(PlayerData& player, const Msg::NotifyPlayerDailyUpdate& msg) {
    for (auto& [type, copy] : player.copies->EventCopyMap) ForgetDay(Change(copy));
    ForgetDay(Change(player.quests->LootQuests));
    player.missions->SetHeroMissions({msg.heromissionlist().begin(), msg.heromissionlist().end()});
    // The daily fields lie in the inner fi record, so that is what gets cleared, not the detail
    // record around it.
    for (auto& [playerID, friendInfo] : player.friends->FriendList)
        ForgetDay(*Change(friendInfo).mutable_fi());
    player.pvp->PVPTimes = player.pvp->PVPRefreshTimes = 0;
    player.welfare->DailyAdProgress = 0;
}

// ForgetDay comes first, so that it can't wipe the two values the message brings. RestartCheckIn
// and ServerTime::NextDay rely on the lastdailyupdate written here.
void ResetRecord(Msg::PlayerInfo& info, const Msg::NotifyPlayerDailyUpdate& msg) {
    ForgetDay(info);
    info.set_lastdailyupdate(msg.lastdailyupdate());
    *info.mutable_loginaward() = msg.loginaward();
}

// Either pointer may be null. Each is tested by itself, so one missing record doesn't keep the
// other from its reset.
void ResetGuild(PlayerData& player) {
    if (auto guild = player.guild->guildSelf) ForgetDay(Change(guild));
    if (auto monster = player.guildMonster->GuildMonsterPInfo) ForgetDay(Change(monster));
}

void RestartCheckIn(PlayerData& player) {
    auto& info = Change(player.PlayerInfo);
    // Where the clock lags behind the server's, the day has begun all the same.
    const auto now = std::max(player.serverTime->GetCurrentTimestamp(), info.lastdailyupdate());
    // The marks below are cleared only when a new round begins; on other days the awards already
    // taken must stay marked.
    if (!config::RestartCheckIn(info, now)) return;
    for (auto& [times, isReceived] : player.welfare->AccumulatedCheckInStatus) isReceived = false;
}

}  // namespace

// ResetRecord must run before RestartCheckIn, which takes the new lastdailyupdate as the earliest
// possible now. The posts come last, after the records have been changed.
void ServerTime::DailyUpdate(const Msg::NotifyPlayerDailyUpdate& msg) {
    auto& player = PlayerData::instance();
    ResetModes(player, msg);
    ResetRecord(Change(player.PlayerInfo), msg);
    ResetGuild(player);
    // A card with 30 days left goes to 29 and one with 2 goes to 1, but one at 1 stays there: this
    // loop never brings a card down to 0.
    for (auto& card : player.purchases->PurchasesOf(Msg::EIapType_Month))
        if (card->leftdays() > 1) Change(card).set_leftdays(card->leftdays() - 1);
    player.purchases->AllowAgain(Msg::EIapType_LimitDay);
    RestartCheckIn(player);
    const auto& runs = *player.dailyRecharge;
    // The pointer may be null, and even a record that is there moves on only while
    // IsDailyRechargeRookie() holds. The activity below follows the same rule.
    if (runs.DailyRechargeRookie && runs.IsDailyRechargeRookie())
        BeginNextDay(Change(runs.DailyRechargeRookie));
    if (runs.DailyRechargeActivity && runs.IsDailyRechargeActivity())
        BeginNextDay(Change(runs.DailyRechargeActivity));
    player.pvp->AskForSeason();  // one may have ended
    player.AskAnew();
    Post(NotificationMsg::HeroMissionChange);
    Post(NotificationMsg::PlayerInfoChange);
}

// The new time is stored before ForgetWeek runs, so ForgetWeek must leave nextweeklyupdatetime
// alone. The loot quests keep weekly fields of their own and need a second call.
void ServerTime::WeeklyUpdate(const Msg::NotifyPlayerWeeklyUpdate& msg) {
    auto& player = PlayerData::instance();
    auto& info = Change(player.PlayerInfo);
    info.set_nextweeklyupdatetime(msg.nextweeklyupdatetime());
    config::ForgetWeek(info);
    player.purchases->AllowAgain(Msg::EIapType_LimitWeek);
    config::ForgetWeek(Change(player.quests->LootQuests));
}

// As with the week, the new time is stored first, and ForgetMonth must not touch it.
void ServerTime::MonthlyUpdate(const Msg::NotifyPlayerMonthlyUpdate& msg) {
    auto& player = PlayerData::instance();
    auto& info = Change(player.PlayerInfo);
    info.set_nextmonthlyupdatetime(msg.nextmonthlyupdatetime());
    config::ForgetMonth(info);
    player.purchases->AllowAgain(Msg::EIapType_LimitMonth);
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
