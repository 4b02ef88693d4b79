// Events: each week others, with quests, a sale, packs, awards for top-ups and a contest.
#include "server/answers/Activities.h"

#include <algorithm>

#include "config/ActivityAwards.h"
#include "config/AwardsOf.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/activity.pb.h"
#include "config/tables/activity_accumulation.pb.h"
#include "config/tables/activity_quest.pb.h"
#include "config/tables/activity_sell.pb.h"
#include "proto/Maps.h"
#include "server/Answers.h"
#include "server/Purse.h"
#include "server/Quests.h"

using config::CfgMgr;

namespace server {
namespace {

// The result refers to the player's own data, so changes to it last. An event that isn't in his
// list is refused.
Msg::ActivityUnit& Running(Player& player, int32_t activityID) {
    for (auto& activity : *activities(player).mutable_ai()->mutable_activitylist())
        if (activity.activityid() == activityID) return activity;
    throw Refusal(Msg::ERR_LogicErr);
}

// Each place is one bit in a single number, and a place that is already taken is refused.
// Purchases and top-up awards both use this field.
void TakePlace(Msg::ActivityUnit& activity, int32_t place) {
    if (IsPlaceTaken(activity, place)) throw Refusal(Msg::ERR_AwardReceived);
    const auto taken = static_cast<uint32_t>(activity.activitysellbought());
    activity.set_activitysellbought(static_cast<int32_t>(taken | BitOfPlace(place)));
}

template <class Table>
config::RecordRef<typename Table::Record> RowOf(int32_t activityID, int32_t place) {
    // Rows are numbered by event and place: if an event had 100 rows, place 3 of event 12 would be
    // row 1203. The bounds keep a place from the client from reaching into another event's rows.
    const auto row = place > 0 && place < KRowsOfActivity
                         ? CfgMgr::GetRecordById<Table>(activityID * KRowsOfActivity + place)
                         : nullptr;
    if (!row) throw Refusal(Msg::ERR_ActivitySellIndex);
    return row;
}

bool AreAllClaimed(const Msg::ActivityUnit& activity) {
    // One claim of each quest is enough, even for a quest that can be claimed more often.
    return std::ranges::all_of(activity.activityquestmap(),
                               [](auto& quest) { return quest.value().finishedtimes() > 0; });
}

// One that repeats begins anew once each of its quests has been claimed, until its last round.
void FinishRound(Player& player, Msg::ActivityUnit& activity) {
    const auto row = CfgMgr::NeedRecordById<Config::activity>(activity.activityid());
    auto rounds = proto::EntryFor(activities(player).mutable_ai()->mutable_activityfinishedtimes(),
                                  activity.activityid());
    // Events with fewer than two rounds aren't counted at all, and nothing more happens after the
    // last round.
    if (row->repeat_times() < 2 || rounds->value() >= row->repeat_times() ||
        !AreAllClaimed(activity))
        return;
    rounds->set_value(rounds->value() + 1);
    // With 3 rounds, the first two bring the count to 1 and 2 and reset the quests. The third
    // brings it to 3 and leaves them claimed, so that they can't be claimed again.
    if (rounds->value() < row->repeat_times())
        for (auto& quest : *activity.mutable_activityquestmap()) {
            quest.mutable_value()->set_progress(0);
            quest.mutable_value()->set_finishedtimes(0);
        }
}

}  // namespace

ANSWER(GetActivityInfoR, GetActivityInfoA) {
    answer = activities(player);
}

ANSWER(FinishActivityQuestR, FinishActivityQuestA) {
    auto& activity = Running(player, request.activityid());
    // The quest has to be among those of this very event; having a row in the table isn't enough.
    auto entry = proto::EntryOf(*activity.mutable_activityquestmap(), request.questid());
    const auto row = CfgMgr::GetRecordById<Config::activity_quest>(request.questid());
    if (!entry || !row) throw Refusal(Msg::ERR_LogicErr);
    auto& quest = *entry->mutable_value();
    // All refusals come before the first change, so a refused claim leaves the player as he was.
    if (quest.finishedtimes() >= row->repeat_times())
        throw Refusal(Msg::ERR_ActivityQuestTimesLimit);
    if (quest.progress() < row->require_times()) throw Refusal(Msg::ERR_ActivityQuestNotFinished);
    quest.set_finishedtimes(quest.finishedtimes() + 1);
    Purse(player).Give(config::ActivityAwards(*row, player.info.level()),
                       answer.mutable_awardlist());
    // Has to follow the raised count, which it reads to see whether the round is complete. It may
    // set this quest back to 0, so the answer below doesn't use its progress.
    FinishRound(player, activity);
    Quests(player).Did(Deed::EventQuestClaimed, {.grade = activity.activityid()});
    answer.set_activityid(activity.activityid());
    answer.set_questid(row->id());
}

ANSWER(BuyActivitySellR, BuyActivitySellA) {
    auto& activity = Running(player, request.activityid());
    const auto row = RowOf<Config::activity_sell>(request.activityid(), request.curindex());
    // The place is marked in a copy first. If it is taken, the refusal comes before any payment,
    // and if Take throws, the event itself is still unmarked.
    auto after = activity;
    TakePlace(after, request.curindex());
    Purse(player).Take(Msg::EObject_VRmb, row->price());
    // Stored once the price is paid and before the goods are given.
    activity = after;
    Purse(player).Give(config::AwardsOf(*row, "goods"), answer.mutable_objlist());
    answer.set_activityid(request.activityid());
    answer.set_curindex(request.curindex());
    answer.set_consumevrmb(row->price());
}

ANSWER(GetActivityAccumulationAwardR, GetActivityAccumulationAwardA) {
    auto& activity = Running(player, request.activityid());
    const auto row = RowOf<Config::activity_accumulation>(request.activityid(), request.index());
    // The sum belongs to the player's events as a whole, not to this one. It is compared and not
    // spent, so one sum can earn several places, each of them once.
    if (activities(player).ai().accumulatedrmb() < static_cast<float>(row->req_vrmb()))
        throw Refusal(Msg::ERR_LogicErr);
    TakePlace(activity, request.index());
    Purse(player).Give(config::AwardsOf(*row, "goods"), answer.mutable_awardlist());
    answer.set_activityid(request.activityid());
    answer.set_index(request.index());
}

}  // namespace server
