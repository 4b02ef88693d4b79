/*
 * Keeps two runs of top-up awards, one for the player's first week and one for events. Count adds
 * a payment to each run that is active and marks the current day once enough was paid, NextDay
 * moves these runs on, and IsEarned reads the marks. One payment can count in both runs.
 */
#include "server/TopUps.h"

#include <algorithm>

#include "config/LuaFunc.h"
#include "config/Turns.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/activity.pb.h"
#include "config/tables/daily_recharge_award.pb.h"
#include "proto/Maps.h"
#include "server/Weeks.h"
#include "server/answers/Activities.h"

using config::CfgMgr;

namespace server {
namespace {

// Compared with the type column of the award table, so the order of the two matters.
enum TRun { OfRookies, OfEvents };

// The payment goes into the run's total, while the day's mark depends on all that was paid today.
// After 20 and then 30, the total has grown by 50 and the second call compares 50 with the day's
// price.
void CountIn(Msg::DailyRechargeInfo& run, TRun kind, float rmb, float today) {
    run.set_totalaccumulatedrmb(run.totalaccumulatedrmb() + rmb);
    const auto awards = CfgMgr::GetTable<Config::daily_recharge_award>();
    for (auto& award : awards->records()) {
        if (award.type() != kind || award.day() != run.curday()) continue;
        auto status = proto::EntryFor(run.mutable_rechargestatus(), run.curday());
        // A status that has already moved on stays as it is, so another payment on the same day
        // can't set it back.
        if (status->value() == Msg::EDailyRechargeStatus_NotSatisfied &&
            today >= static_cast<float>(award.req_rmb()))
            status->set_value(Msg::EDailyRechargeStatus_Satisfied);
    }
}

}  // namespace

Msg::DailyRechargeInfo TopUps::FirstDay() {
    Msg::DailyRechargeInfo run;
    run.set_curday(1);
    // Each day needs its entry from the start: IsEarned looks for unsatisfied entries, and a day
    // without one wouldn't hold back the final award.
    for (int32_t day = KFinalAward; day <= config::KRechargeDays; ++day)
        proto::EntryFor(run.mutable_rechargestatus(), day)
            ->set_value(Msg::EDailyRechargeStatus_NotSatisfied);
    return run;
}

bool TopUps::IsEarned(const Msg::DailyRechargeInfo& run,
                      const Config::daily_recharge_award_Record& award) {
    const auto isMissing = [](auto& day) {
        // The final award's own entry starts as unsatisfied too, and would block itself if it
        // weren't left out.
        return day.key() != KFinalAward && day.value() == Msg::EDailyRechargeStatus_NotSatisfied;
    };
    if (award.day() == KFinalAward)
        return run.totalaccumulatedrmb() >= static_cast<float>(award.req_rmb()) &&
               std::ranges::none_of(run.rechargestatus(), isMissing);
    const auto day = proto::EntryOf(run.rechargestatus(), award.day());
    // A daily award is earned just while its status is Satisfied; any other status, or no entry,
    // gives false.
    return day && day->value() == Msg::EDailyRechargeStatus_Satisfied;
}

bool TopUps::IsFirstWeek(int64_t time) const {
    // Both times are cut to the begin of their day, so the day of creation counts in full. With a
    // duration of 7 * 86400, a player created late on Monday has until the end of Sunday.
    return BeginOfDay(time) < BeginOfDay(_player.info.createtime()) +
                                  config::LuaFunc::instance().KDailyRechargeDuration;
}

Msg::DailyRechargeInfo& TopUps::Run() {
    return IsFirstWeek() ? *_player.data.mutable_dailyrechargerookie()
                         : *activities(_player).mutable_dailyrechargeactivity();
}

bool TopUps::HasEvent() const {
    // An event without a row in the table is passed over.
    return std::ranges::any_of(activities(_player).ai().activitylist(), [](auto& activity) {
        const auto row = CfgMgr::GetRecordById<Config::activity>(activity.activityid());
        return row && row->activity_type() == Msg::EActivityType_DailyRecharge;
    });
}

void TopUps::Count(float rmb) {
    const float today = _player.info.dailyaccumulatedrmb();
    if (IsFirstWeek()) CountIn(*_player.data.mutable_dailyrechargerookie(), OfRookies, rmb, today);
    if (HasEvent())
        CountIn(*activities(_player).mutable_dailyrechargeactivity(), OfEvents, rmb, today);
}

void TopUps::NextDay() {
    if (IsFirstWeek()) config::BeginNextDay(*_player.data.mutable_dailyrechargerookie());
    if (HasEvent()) config::BeginNextDay(*activities(_player).mutable_dailyrechargeactivity());
}

int64_t TopUps::DaysOfSale() const {
    return std::ranges::count_if(_player.data.newplayerpaydays(),
                                 [](auto& day) { return day.value(); });
}

}  // namespace server
