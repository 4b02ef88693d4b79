/*
 * Follows the recharge awards on two tracks, one for the player's first days and one of an
 * activity. A track holds a total and a status for each day: Add moves the current day from not
 * satisfied to satisfied as money comes in, and SetReceived closes a day once its award has been
 * taken. The helpers work on either track, and the class's methods choose the track and test
 * whether its period is running. While the first days last, the activity's track shows no red dot
 * and takes no award.
 */
#include "player/parts/DailyRecharge.h"

#include <algorithm>

#include "config/GameConfigManager.h"
#include "config/LuaFunc.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/activity.pb.h"
#include "config/tables/daily_recharge_award.pb.h"
#include "player/Change.h"
#include "player/PlayerData.h"
#include "player/Pushes.h"
#include "player/Refill.h"
#include "player/StaticData.h"
#include "player/parts/Activities.h"
#include "player/parts/Bag.h"
#include "player/parts/RedDots.h"
#include "player/parts/ServerTime.h"
#include "proto/Activities.pb.h"
#include "proto/Maps.h"
#include "proto/Player.pb.h"
#include "proto/PlayerData.pb.h"
#include "proto/PlayerRecords.pb.h"

using config::LuaFunc;
using proto::EntryOf;

namespace player {
namespace {

// The last award shares the status map with the days, under key 0, so a search for claimable days
// has to leave that key out.
constexpr int32_t KFinalAward = 0;  // among the days

using Track = Kept<Msg::DailyRechargeInfo>;

// Raises the track's total, then may satisfy the current day. The total plays no part in that: the
// player's amount for the day is compared, so it has to include the new purchase before this runs.
void Add(const Track& track, float addRmb, const StaticData::RechargeAwards& awards) {
    if (!track) return;
    Change(track).set_totalaccumulatedrmb(track->totalaccumulatedrmb() + addRmb);
    auto award = awards.find(track->curday());
    auto today = EntryOf(*Change(track).mutable_rechargestatus(), track->curday());
    // A day that is already received isn't set back to satisfied by a further purchase. A day
    // without an entry or without an award row stays as it is. Reaching the amount is enough: with
    // a req_rmb of 6, a daily amount of exactly 6 satisfies the day.
    if (today && today->value() == Msg::EDailyRechargeStatus_NotSatisfied &&
        award != awards.end() &&
        PlayerData::instance().PlayerInfo->dailyaccumulatedrmb() >=
            static_cast<float>(award->second->req_rmb()))
        today->set_value(Msg::EDailyRechargeStatus_Satisfied);
}

// The track must not be null; both callers test that first.
bool HasClaimableDay(const Track& track) {
    return std::ranges::any_of(track->rechargestatus(), [](auto& day) {
        return day.key() != KFinalAward && day.value() == Msg::EDailyRechargeStatus_Satisfied;
    });
}

// Who takes the last award first still finds those of the days.
bool IsFinished(const Track& track) {
    if (!track) return false;
    auto last = EntryOf(track->rechargestatus(), KFinalAward);
    // With key 0 received and day 3 still satisfied this is false, so the track stays open until
    // day 3 is taken. Days that were not satisfied don't hold it up.
    return last && last->value() == Msg::EDailyRechargeStatus_Received && !HasClaimableDay(track);
}

// Sets the status whatever it was before; an unknown day or an absent track changes nothing.
void SetReceived(const Track& track, int32_t day) {
    if (!track) return;
    if (auto entry = EntryOf(*Change(track).mutable_rechargestatus(), day))
        entry->set_value(Msg::EDailyRechargeStatus_Received);
}

bool HasRedDot(const Track& track) {
    // IsFinished answers false for an absent track, so null needs its own test before
    // HasClaimableDay reads the track.
    if (!config::GameConfigManager::instance().IsChannelTarn() || !track || IsFinished(track))
        return false;
    return PlayerData::instance().redDots->CheckDailyRedPoint(
               Msg::EDailyRedPointType_DailyRecharge) ||
           HasClaimableDay(track);
}

}  // namespace

// An answer without the field clears the track, so nothing of an earlier login stays behind.
void DailyRecharge::Fill(const Msg::GetPlayerDataA& msg) {
    DailyRechargeRookie =
        msg.has_dailyrechargerookie() ? Share(msg.dailyrechargerookie()) : nullptr;
}

// The duration is in seconds and is turned into whole days. If it spans seven days, day 7 still
// belongs to the period and day 8 doesn't.
bool DailyRecharge::IsDailyRechargeRookie() const {
    return PlayerData::instance().serverTime->GetDayFromCreate() <=
           LuaFunc::instance().KDailyRechargeDuration / ServerTime::KSecondsOfDay;
}

bool DailyRecharge::IsDailyRechargeActivity() const {
    auto& activities = PlayerData::instance().activities->ActivityList;
    return std::ranges::any_of(activities, [](auto& entry) {
        // An activity id without a table row is passed over.
        auto activity = config::CfgMgr::GetRecordById<Config::activity>(entry.first);
        return activity && activity->activity_type() == Msg::EActivityType_DailyRecharge;
    });
}

void DailyRecharge::RefreshDailyRechargeRookieStatus(float addRmb) {
    // Money that comes in after the period no longer adds to this track.
    if (IsDailyRechargeRookie())
        Add(DailyRechargeRookie, addRmb, StaticData::StaticDataRechargeRookie());
}

void DailyRecharge::RefreshDailyRechargeActivityStatus(float addRmb) {
    if (IsDailyRechargeActivity())
        Add(DailyRechargeActivity, addRmb, StaticData::StaticDataRechargeActivity());
}

bool DailyRecharge::IsDailyRechargeRookieFinished() const {
    return IsFinished(DailyRechargeRookie);
}

bool DailyRecharge::IsDailyRechargeActivityFinished() const {
    return IsFinished(DailyRechargeActivity);
}

// The period began with the day on which the player was created.
int32_t DailyRecharge::GetDailyRechargeRookieLeftTime() const {
    auto& player = PlayerData::instance();
    // Days count from 1, so on day 3 two days are taken off the last daily update, which leads
    // back to that of the first day. The number is widened before the multiplication, so the
    // seconds are reckoned in 64 bits.
    int64_t firstDay =
        player.PlayerInfo->lastdailyupdate() -
        int64_t{player.serverTime->GetDayFromCreate() - 1} * ServerTime::KSecondsOfDay;
    return player.serverTime->LeftUntil(firstDay + LuaFunc::instance().KDailyRechargeDuration);
}

void DailyRecharge::SetDailyRechargeRookieStatus(int32_t day) {
    SetReceived(DailyRechargeRookie, day);
}

void DailyRecharge::SetDailyRechargeActivityStatus(int32_t day) {
    SetReceived(DailyRechargeActivity, day);
}

bool DailyRecharge::DailyRechargeRookieRp() const {
    return IsDailyRechargeRookie() && HasRedDot(DailyRechargeRookie);
}

// The first days go before the activity, as they do when an award is booked in
// GetDailyRechargeAwardA.
bool DailyRecharge::DailyRechargeActivityRp() const {
    return !IsDailyRechargeRookie() && IsDailyRechargeActivity() &&
           HasRedDot(DailyRechargeActivity);
}

// It doesn't tell which run it is about; only one of them can be claimed at a time.
ACCEPTED(GetDailyRechargeAwardA) {
    auto& player = PlayerData::instance();
    player.bag->GainObjects(msg.awardlist(), Msg::EObjectSourceType_RookieCheckIn);
    auto& runs = *player.dailyRecharge;
    if (runs.IsDailyRechargeRookie())
        runs.SetDailyRechargeRookieStatus(msg.day());
    else
        runs.SetDailyRechargeActivityStatus(msg.day());
}

}  // namespace player
