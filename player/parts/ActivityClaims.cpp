// The part of Activities that takes what they give.
#include "config/tables/CfgMgr.h"
#include "config/tables/activity.pb.h"
#include "player/Change.h"
#include "player/Deeds.h"
#include "player/DesignReports.h"
#include "player/MessageExtend.h"
#include "player/Numbers.h"
#include "player/PlayerData.h"
#include "player/Pushes.h"
#include "player/Reports.h"
#include "player/parts/Activities.h"
#include "player/parts/Bag.h"
#include "proto/Activities.pb.h"
#include "proto/Maps.h"
#include "proto/PlayerRecords.pb.h"

namespace player {
namespace {

// Marks a place of an activity as taken, for things sold and spending tiers alike. If the activity
// has left the list meanwhile, nothing is marked.
void SetTaken(int32_t activityID, int32_t place) {
    if (auto activity = PlayerData::instance().activities->ActivityList.Get(activityID))
        MessageExtend::SetActivitySellBought(Change(activity), place);
}

}  // namespace

// One that repeats begins anew once each of its quests has been claimed, until its last round.
void Activities::FinishRound(int32_t activityID) {
    const auto row = config::CfgMgr::GetRecordById<Config::activity>(activityID);
    const int32_t rounds = ActivityFinishedTimes.Get(activityID);
    // Below 2 repeat times there is no second round. The check on rounds keeps an activity that
    // has used them all from being counted further.
    if (!row || row->repeat_times() < 2 || rounds >= row->repeat_times() ||
        !IsAllActivityQusetFinished(activityID))
        return;
    ActivityFinishedTimes.Set(activityID, rounds + 1);
    // After the last round the quests stay claimed. With 3 repeat times, the first and second
    // rounds end in a reset; the third only raises the count to 3.
    if (rounds + 1 == row->repeat_times()) return;
    auto activity = ActivityList.Get(activityID);
    for (auto& quest : *Change(activity).mutable_activityquestmap()) {
        quest.mutable_value()->set_progress(0);
        // The claims must be cleared along with the progress, or IsAllActivityQusetFinished would
        // still hold and the next claim would end the new round at once.
        quest.mutable_value()->set_finishedtimes(0);
    }
}

ACCEPTED(FinishActivityQuestA) {
    auto& player = PlayerData::instance();
    auto& activities = *player.activities;
    player.bag->GainObjects(msg.awardlist(), Msg::EObjectSourceType_ActivityQuest);
    if (auto activity = activities.ActivityList.Get(msg.activityid()))
        if (auto quest =
                proto::EntryOf(*Change(activity).mutable_activityquestmap(), msg.questid()))
            quest->mutable_value()->set_finishedtimes(quest->value().finishedtimes() + 1);
    // Must come after the claim is counted above, since the round ends only when each quest shows
    // a claim.
    activities.FinishRound(msg.activityid());
    if (const auto event = Activities::ReportOf(msg.activityid()))
        Reports::Current().SendEvent(event, {"gain_award", msg.activityid()});
    DesignReports::Current().FinishActivityQuest(msg.questid());
    Did(Deed::EventQuestClaimed, {.grade = msg.activityid()});
}

ACCEPTED(BuyActivitySellA) {
    auto& bag = *PlayerData::instance().bag;
    // The mark, the price and the goods all follow the server's answer, so nothing is booked
    // before it has agreed.
    SetTaken(msg.activityid(), msg.curindex());
    bag.SubVrmb(msg.consumevrmb(), Msg::EVRmbSubType_ActivitySell);
    bag.GainObjects(msg.objlist(), Msg::EObjectSourceType_ActivitySell);
    DesignReports::Current().BuyActivitySell(IdOf(msg.activityid(), 100, msg.curindex()));
}

ACCEPTED(GetActivityAccumulationAwardA) {
    // The same mark that HasReachedTier reads, so a claimed tier no longer shows as waiting.
    SetTaken(msg.activityid(), msg.index());
    PlayerData::instance().bag->GainObjects(msg.awardlist(), Msg::EObjectSourceType_NULL);
    Reports::Current().SendEvent("activity_accumulate", {"gain_award", msg.index()});
}

}  // namespace player
