/*
 * Keeps the state of the server's timed activities and tells whether they have something to claim.
 * An answer or a push from the server replaces the list; between those, quest progress and score
 * are counted up here. CheckAcitivityQuest looks up each activity's type and then asks either for
 * a finished quest or for a reached spending tier. Kept messages are const, so writes to them go
 * through Change. Claims made elsewhere rely on the same finished counts and bought marks.
 */
#include "player/parts/Activities.h"

#include <algorithm>

#include "config/Turns.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/activity.pb.h"
#include "config/tables/activity_accumulation.pb.h"
#include "config/tables/activity_quest.pb.h"
#include "player/Change.h"
#include "player/MessageExtend.h"
#include "player/Numbers.h"
#include "player/PlayerData.h"
#include "player/Post.h"
#include "player/Pushes.h"
#include "player/Refill.h"
#include "player/Reports.h"
#include "player/parts/DailyRecharge.h"
#include "player/parts/Purchases.h"
#include "player/parts/ServerTime.h"
#include "player/parts/Unlocks.h"
#include "proto/Activities.pb.h"
#include "proto/Maps.h"
#include "proto/Player.pb.h"
#include "proto/PlayerRecords.pb.h"

using config::CfgMgr;

namespace player {
namespace {

// Row 305 belongs to activity 3 and is number 5 in it: dividing gives the activity, the remainder
// the place.
constexpr int32_t KRowsOfActivity = 100;  // ids of an activity's rows begin with its own

// An activity that the table lacks has type 0.
int32_t TypeOf(int32_t activityID) {
    auto activity = CfgMgr::GetRecordById<Config::activity>(activityID);
    return activity ? activity->activity_type() : 0;
}

void ReportFinished(int32_t activityID, int32_t questID) {
    // ReportOf gives null for activities that aren't reported, and then nothing is sent.
    if (auto event = Activities::ReportOf(activityID))
        Reports::Current().SendEvent(event, {"finish", questID % KRowsOfActivity});
}

bool HasFinishedQuest(const Msg::ActivityUnit& activity) {
    return std::ranges::any_of(activity.activityquestmap(), [](auto& entry) {
        auto& quest = entry.value();
        return MessageExtend::IsQusetFinished(quest) && !MessageExtend::IsQuestReceived(quest);
    });
}

// A tier counts if it belongs to this activity, costs no more than what was spent and isn't marked
// yet. Row 402 is tier 2 of activity 4 and looks at mark 2; tiers use the same marks as things
// sold.
bool HasReachedTier(const Msg::ActivityUnit& activity, float accumulatedRmb) {
    return std::ranges::any_of(
        CfgMgr::GetTable<Config::activity_accumulation>()->records(), [&](auto& tier) {
            return tier.id() / KRowsOfActivity == activity.activityid() &&
                   static_cast<float>(tier.req_vrmb()) <= accumulatedRmb &&
                   !MessageExtend::IsActivitySellBought(activity, tier.id() % KRowsOfActivity);
        });
}

}  // namespace

const char* Activities::ReportOf(int32_t activityID) {
    return activityID == 1 ? "activity_summon" : activityID == 4 ? "activity_starup" : nullptr;
}

// Replaces the whole state, so an activity missing from the answer is gone afterwards.
void Activities::InitActivityList(const Msg::GetActivityInfoA& msg) {
    Refill(ActivityList, msg.ai().activitylist(), &Msg::ActivityUnit::activityid);
    ActivityAccumulatedRmb = msg.ai().accumulatedrmb();
    ActivityFinishedTimes = proto::ToMap(msg.ai().activityfinishedtimes());
    ActivityType = msg.ai().serveractivitytype();
    ActivityScore = msg.ai().score();
    // Without this part in the answer the pointer becomes null, so the recharge activity of an
    // earlier answer doesn't linger.
    PlayerData::instance().dailyRecharge->DailyRechargeActivity =
        msg.has_dailyrechargeactivity()
            ? std::make_shared<Msg::DailyRechargeInfo>(msg.dailyrechargeactivity())
            : nullptr;
}

void Activities::AddActivityQuestProgress(int32_t questType, int32_t param1, int32_t param2,
                                          int32_t count) {
    // While the player hasn't unlocked activities, deeds don't count towards their quests.
    if (!PlayerData::instance().unlocks->IsGameFunctionEnable(Msg::EGameFunction_Activity)) return;
    for (auto& [activityID, activity] : ActivityList)
        for (auto& entry : *Change(activity).mutable_activityquestmap()) {
            auto& quest = *entry.mutable_value();
            auto row = CfgMgr::GetRecordById<Config::activity_quest>(quest.questid());
            // The type and both parameters must match exactly. A quest already at its goal is
            // skipped, which also keeps its finish from being reported again.
            if (!row || row->quest_type() != questType || row->param1() != param1 ||
                row->param2() != param2 || quest.progress() >= row->require_times())
                continue;
            // Progress stops at the goal: if 5 are wanted, it rests at 5 however large the count,
            // and the check below then reports the finish.
            quest.set_progress(std::min(Counted(quest.progress(), count), row->require_times()));
            if (quest.progress() >= row->require_times())
                ReportFinished(activityID, quest.questid());
        }
}

void Activities::AddActivityRankScore(int32_t score) {
    ActivityScore = Counted(ActivityScore, score);
}

void Activities::ScanActivityAccumulated(float oldRmb, float newRmb) const {
    auto tiers = CfgMgr::GetTable<Config::activity_accumulation>();
    for (auto& [activityID, activity] : ActivityList) {
        if (TypeOf(activityID) != Msg::EActivityType_Accumulation) continue;
        for (auto& tier : tiers->records()) {
            // Only tiers crossed by this payment count, those above oldRmb and up to newRmb. Going
            // from 30 to 100 leaves out a tier at 30 and takes in one at 100.
            auto wanted = static_cast<float>(tier.req_vrmb());
            if (tier.id() / KRowsOfActivity != activityID || oldRmb >= wanted || wanted > newRmb)
                continue;
            Reports::Current().SendEvent("activity_accumulate",
                                         {"finish", std::to_string(tier.id() % KRowsOfActivity)});
            break;
        }
    }
}

bool Activities::CheckAcitivityQuest(int32_t activityID) const {
    if (!PlayerData::instance().unlocks->IsGameFunctionEnable(Msg::EGameFunction_Activity))
        return false;
    return std::ranges::any_of(ActivityList, [&](auto& entry) {
        // With an id given, the other activities drop out here; 0 lets each one through.
        if (activityID != 0 && entry.first != activityID) return false;
        int32_t type = TypeOf(entry.first);
        return (type == Msg::EActivityType_Quest && HasFinishedQuest(*entry.second)) ||
               (type == Msg::EActivityType_Accumulation &&
                HasReachedTier(*entry.second, ActivityAccumulatedRmb));
    });
}

bool Activities::IsAllActivityQusetFinished(int32_t activityID) const {
    auto activity = ActivityList.Get(activityID);
    // An activity that isn't in the list is never finished, whatever the table holds.
    if (!activity) return false;
    return std::ranges::all_of(
        CfgMgr::GetTable<Config::activity_quest>()->records(), [&](auto& row) {
            // Rows of other activities pass, so that only this activity's rows can fail the test.
            if (row.id() / KRowsOfActivity != activityID) return true;
            auto quest = proto::EntryOf(activity->activityquestmap(), row.id());
            // A quest that the activity's map lacks counts as unclaimed. What matters is the
            // claim, not the progress.
            return quest && quest->value().finishedtimes() > 0;
        });
}

int32_t Activities::GetLeftTimeToNextActivityUpdate() const {
    auto& player = PlayerData::instance();
    // A time already past gives 0, not a negative number.
    return std::max(player.serverTime->LeftUntil(player.PlayerInfo->nextactivityupdatetime()), 0);
}

// ---------------------------------------------------------------- what the server tells

ACCEPTED(GetActivityInfoA) {
    PlayerData::instance().activities->InitActivityList(msg);
}

PUSH(NotifyActivityUpdate) {
    auto& player = PlayerData::instance();
    Refill(player.activities->ActivityList, msg.ai().activitylist(),
           &Msg::ActivityUnit::activityid);
    // The next activities start from nothing: the sum spent and the score are zeroed here, whereas
    // the login's answer brings both.
    player.activities->ActivityAccumulatedRmb = 0;
    player.activities->ActivityScore = 0;
    player.activities->ActivityFinishedTimes = proto::ToMap(msg.ai().activityfinishedtimes());
    player.activities->ActivityType = msg.ai().serveractivitytype();
    player.dailyRecharge->DailyRechargeActivity = msg.has_dri() ? Share(msg.dri()) : nullptr;
    // Purchases of the limited activity type open again together with the new list.
    player.purchases->AllowAgain(Msg::EIapType_LimitActivity);
    config::BeginNextEvents(Change(player.PlayerInfo), player.serverTime->GetCurrentTimestamp());
    // Posted last, so listeners find the list, counters and purchases already renewed.
    Post(NotificationMsg::PlayerInfoChange);
}

}  // namespace player
