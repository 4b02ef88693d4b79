/*
 * Carries a player's records over the turn of a day, week or month. The Forget functions write
 * fresh values without looking at the clock, so the caller must know that the turn has come. The
 * other three check the record first and move a longer cycle on when it is due. Changes are made
 * in place in the given message.
 */
#include "config/Turns.h"

#include <utility>

#include "config/LuaFunc.h"
#include "proto/Friends.pb.h"
#include "proto/Guild.pb.h"
#include "proto/Maps.h"
#include "proto/Player.pb.h"
#include "proto/PlayerRecords.pb.h"

namespace config {

static constexpr int64_t KSecondsOfDay = 86400;

void ForgetDay(Msg::PlayerInfo& info) {
    info.set_refreshherotalenttimes(0);
    info.set_adawardtimes(0);
    info.set_challengefailedtimes(0);
    info.set_isalchemyad(false);
    info.set_isheromissionad(false);
    info.set_friendgiftdailysent(0);
    info.set_friendgiftdailyreceived(0);
    info.set_fastbattletimes(0);
    info.set_isgetdayfree(false);
    info.set_dailyaccumulatedrmb(0);
    info.set_isnonoticeboard(false);
    info.set_isherodecomposeprompt(false);
    info.set_idlebufftimes(0);
}

void ForgetDay(Msg::LoopQuestInfoAll& quests) {
    quests.mutable_infodaily()->Clear();
}

void ForgetDay(Msg::EventCopyInfo& copy) {
    copy.set_passtimes(0);
    copy.set_boughttimes(0);
}

void ForgetDay(Msg::FriendInfo& gifts) {
    gifts.set_issendgift(false);
    gifts.set_giftstatus(Msg::EFriendGiftStatusType_NotSend);
}

void ForgetDay(Msg::GuildSelf& guild) {
    guild.set_guild_sign(0);
    guild.set_raid_times(0);
}

void ForgetDay(Msg::GuildMonsterPInfo& fights) {
    fights.set_contributionindex(0);
    fights.set_battletimes(0);
}

void ForgetWeek(Msg::PlayerInfo& info) {
    info.set_isgetweekfree(false);
}

void ForgetWeek(Msg::LoopQuestInfoAll& quests) {
    quests.mutable_infoweek()->Clear();
}

void ForgetMonth(Msg::PlayerInfo& info) {
    info.set_isgetmonthfree(false);
}

// Where the clock lags behind the server's, the old end may still lie ahead.
void BeginNextEvents(Msg::PlayerInfo& info, int64_t now) {
    constexpr int64_t KSecondsOfWeek = 7 * KSecondsOfDay;
    const int64_t late = now + KSecondsOfDay - info.nextactivityupdatetime();
    if (late < 0) return;
    // Whole weeks keep the weekday and hour of the change. The result lies more than one and at
    // most eight days ahead: an end six days ago gives late = 7 days, so 2 weeks are added and the
    // next end is 8 days away.
    const int64_t weeks = late / KSecondsOfWeek + 1;
    info.set_nextactivityupdatetime(
        static_cast<int32_t>(info.nextactivityupdatetime() + weeks * KSecondsOfWeek));
}

void BeginNextDay(Msg::DailyRechargeInfo& run) {
    // A day without an entry counts as one without a purchase. A satisfied day 3 leads to day 4,
    // while day 5 stays.
    const auto today = proto::EntryOf(std::as_const(run).rechargestatus(), run.curday());
    if (run.curday() < KRechargeDays && today &&
        today->value() >= Msg::EDailyRechargeStatus_Satisfied)
        run.set_curday(run.curday() + 1);
}

bool RestartCheckIn(Msg::PlayerInfo& info, int64_t now) {
    const int64_t duration = LuaFunc::instance().KAccumulatedCheckInDuration * KSecondsOfDay;
    if (now - info.lastaccumulatedcheckinat() < duration) return false;
    info.set_accumulatedcheckintimes(0);
    // Counts from the daily update, not from now, so lastdailyupdate must already be today's when
    // this is called.
    info.set_lastaccumulatedcheckinat(info.lastdailyupdate());
    return true;
}

}  // namespace config
