/*
 * Gathers gifts that were earned and not collected, and sends them as one letter. SendLeftOfEvents
 * goes through the events of the week, SendLeftOfFirstDays through the first week's top-ups and
 * the boxes of the newcomer's sale; the Add functions append to one list that Send turns into the
 * letter. Quests, steps and top-ups are only read here, so their records must still be those of
 * the ending run when these functions are called. Only the boxes are marked as taken.
 */
#include "server/LeftAwards.h"

#include "config/ActivityAwards.h"
#include "config/AwardsOf.h"
#include "config/GameConfigManager.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/activity_accumulation.pb.h"
#include "config/tables/activity_quest.pb.h"
#include "config/tables/daily_recharge_award.pb.h"
#include "proto/Maps.h"
#include "server/PracticeServer.h"
#include "server/TopUps.h"
#include "server/Unlocks.h"
#include "server/answers/Activities.h"
#include "server/answers/Mail.h"

using config::CfgMgr;

namespace server {
namespace {

using Gifts = std::vector<Msg::LootObject>;

// Some events are there on one channel only.
const config::GameConfigManager& Build() {
    return config::GameConfigManager::instance();
}

template <class Awards>
void Add(Gifts& gifts, const Awards& awards) {
    gifts.insert(gifts.end(), awards.begin(), awards.end());
}

// A quest counts when its goal is reached and a repetition is still open. The award goes in once
// for each quest: with 1 of 3 repetitions finished and the progress at its goal, one award is
// added, not two. Quests that the table doesn't know are passed over.
void AddQuests(Gifts& gifts, const Msg::ActivityUnit& activity, int32_t level) {
    for (auto& entry : activity.activityquestmap()) {
        const auto& quest = entry.value();
        const auto row = CfgMgr::GetRecordById<Config::activity_quest>(quest.questid());
        if (row && quest.finishedtimes() < row->repeat_times() &&
            quest.progress() >= row->require_times())
            Add(gifts, config::ActivityAwards(*row, level));
    }
}

void AddSteps(Gifts& gifts, const Msg::ActivityUnit& activity, float paid) {
    // A step's id holds both its activity and its place there. If KRowsOfActivity were 100, step
    // 1203 would be place 3 of activity 12.
    const auto steps = CfgMgr::GetTable<Config::activity_accumulation>();
    for (auto& step : steps->records())
        if (step.id() / KRowsOfActivity == activity.activityid() &&
            !IsPlaceTaken(activity, step.id() % KRowsOfActivity) &&
            paid >= static_cast<float>(step.req_vrmb()))
            Add(gifts, config::AwardsOf(step, "goods"));
}

void AddTopUps(Gifts& gifts, const Msg::DailyRechargeInfo& run, bool isFirstWeek) {
    // The table holds two runs, type 0 for the first week and type 1 for later ones, and only the
    // asked one is looked at.
    const auto awards = CfgMgr::GetTable<Config::daily_recharge_award>();
    for (auto& award : awards->records())
        if (award.type() == (isFirstWeek ? 0 : 1) && TopUps::IsEarned(run, award) &&
            proto::ValueOf(run.rechargestatus(), award.day()) != Msg::EDailyRechargeStatus_Received)
            Add(gifts, config::AwardsOf(award));
}

void AddBoxesOfSale(Gifts& gifts, Player& player) {
    for (auto& box : player.connection->server.settings.newplayerpayaward()) {
        auto isTaken = proto::EntryFor(player.data.mutable_newplayerpaygets(), box.key());
        if (box.key() > TopUps(player).DaysOfSale() || isTaken->value()) continue;
        // The mark goes with the gift. The end of the sale stays in the past at later calls, so
        // without it each of them would send the same boxes again.
        isTaken->set_value(true);
        Add(gifts, box.value().objlist());
    }
}

void Send(Player& player, const Gifts& gifts) {
    if (!gifts.empty()) SendLetter(player, "DYNC_Left", gifts);
}

}  // namespace

// Asks about the second before the update time, which still lies in the week that ends; the update
// time itself would already belong to the next one.
void SendLeftOfEvents(Player& player) {
    if (!IsOpen(player, Msg::EGameFunction_Activity)) return;
    const auto& events = activities(player);
    Gifts gifts;
    for (auto& activity : events.ai().activitylist()) {
        AddQuests(gifts, activity, player.info.level());
        if (!Build().IsChannelKestova()) AddSteps(gifts, activity, events.ai().accumulatedrmb());
    }
    // In his first week the player sees the other run.
    if (Build().IsChannelTarn() &&
        !TopUps(player).IsFirstWeek(player.info.nextactivityupdatetime() - 1))
        AddTopUps(gifts, events.dailyrechargeactivity(), false);
    Send(player, gifts);
}

void SendLeftOfFirstDays(Player& player, int64_t since) {
    const TopUps topUps(player);
    // The top-ups are added only if the first week ended between "since" and now, so a call with a
    // later "since" brings nothing. The sale doesn't look at "since"; there the marks of the boxes
    // prevent a repetition.
    Gifts gifts;
    if (Build().IsChannelTarn() && topUps.IsFirstWeek(since) && !topUps.IsFirstWeek())
        AddTopUps(gifts, player.data.dailyrechargerookie(), true);
    const int64_t endOfSale = player.data.newplayerpayendtime();
    if (Build().IsChannelKestova() && endOfSale <= engine::Clock::UtcSeconds())
        AddBoxesOfSale(gifts, player);
    Send(player, gifts);
}

}  // namespace server
