// The contest of a week's events, and what comes after that week.
#include "config/tables/CfgMgr.h"
#include "config/tables/activity.pb.h"
#include "config/tables/activity_quest.pb.h"
#include "config/tables/activity_rank_award.pb.h"
#include "engine/core/Clock.h"
#include "proto/Maps.h"
#include "proto/Notices.pb.h"
#include "server/Answers.h"
#include "server/Chores.h"
#include "server/LeftAwards.h"
#include "server/People.h"
#include "server/Prizes.h"
#include "server/Purchases.h"
#include "server/TopUps.h"
#include "server/Unlocks.h"
#include "server/Weeks.h"
#include "server/answers/Activities.h"

using config::CfgMgr;

namespace server {
namespace {

// Of those with quests one goes on at a time.
constexpr int32_t KWithQuests[] = {1, 4, 5};

bool IsWithQuests(const Config::activity::Record& row) {
    return row.activity_type() == Msg::EActivityType_Quest;
}

// The digits of a quest's id before the last two name its activity: quest 407 belongs to activity
// 4, as 407 / 100 is 4. Such quests get an entry with nothing but their id, so they start without
// progress.
void AddActivity(Msg::ActivityInfo& info, int32_t id) {
    auto& activity = *info.add_activitylist();
    activity.set_activityid(id);
    const auto quests = CfgMgr::GetTable<Config::activity_quest>();
    for (auto& quest : quests->records())
        if (quest.id() / 100 == id)
            proto::EntryFor(activity.mutable_activityquestmap(), quest.id())
                ->mutable_value()
                ->set_questid(quest.id());
}

Msg::GetActivityInfoA OfWeek(int64_t week) {
    Msg::GetActivityInfoA events;
    auto& info = *events.mutable_ai();
    // Week 7 gives 7 % 3 = 1 and so activity 4; a week later it is 5, then 1 again.
    const int32_t theOne = KWithQuests[week % std::size(KWithQuests)];
    const auto table = CfgMgr::GetTable<Config::activity>();
    // Activities of other types take part every week; of those with quests just the chosen one
    // gets in.
    for (auto& row : table->records())
        if (!IsWithQuests(row) || row.id() == theOne) AddActivity(info, row.id());
    // The kind of contest turns with the week too: the remainder is added to the first kind, so
    // the week alone decides it and nothing has to be stored for the choice.
    info.set_serveractivitytype(static_cast<Msg::TActivityScoreType>(
        Msg::EActivityScoreType_SummonHero + week % Msg::EActivityScoreType_HeroMission));
    *events.mutable_dailyrechargeactivity() = TopUps::FirstDay();
    return events;
}

// The score from which on somebody is listed; the others do about ten times that in a week.
int32_t ScoreForAPlace(Msg::TActivityScoreType contest) {
    // The first band of this contest in table order decides. Without a band the result is 0, and
    // then RankingOf finds no score too low.
    const auto bands = CfgMgr::GetTable<Config::activity_rank_award>();
    for (auto& band : bands->records())
        if (band.activity_type() == contest) return band.req_score();
    return 0;
}

Ranking RankingOf(Player& player) {
    constexpr int KShown = 10, KUsually = 10;
    auto& events = activities(player).ai();
    const int32_t least = ScoreForAPlace(events.serveractivitytype());
    // Only the end of the week is stored, so its beginning is reckoned back from there.
    const int64_t begin = player.info.nextactivityupdatetime() - KWeek;
    // What the others have grows as the week goes on. With a least score of 100 it is 100 at the
    // start, 100 + 1000 / 2 = 600 at half time and 1100 at the end. The division comes last,
    // because the part of the week that has passed would be cut to 0 as a whole number.
    const int64_t usual = least + KUsually * least * (engine::Clock::UtcSeconds() - begin) / KWeek;
    // Too low a score counts as none when his place is sought.
    return TheBest(player, KShown, events.score() < least ? 0 : events.score(), usual);
}

}  // namespace

ANSWER(GetActivityRankingR, GetActivityRankingA) {
    NeedOpen(player, Msg::EGameFunction_Activity);
    auto ranking = RankingOf(player);
    // His row shows the score that he really has, even where RankingOf counted it as 0.
    if (ranking.own > std::ssize(ranking.best))  // clients look for his place among the rows
        ranking.best.push_back({ranking.own, Self(player), activities(player).ai().score()});
    for (auto& [rank, who, score] : ranking.best) {
        auto& row = *answer.add_rankplayerlist();
        who.WriteTo(row);
        row.set_rank(rank);
        row.set_score(score);
    }
    answer.set_selfrank(ranking.own);
}

CHORE(ChangeEvents) {
    const int64_t now = engine::Clock::UtcSeconds();
    auto& info = player.info;
    if (now < info.nextactivityupdatetime()) return false;
    auto& events = activities(player);
    // Who took no part gets no prize. The others are paid from the old score and the old kind of
    // contest, so this must come before OfWeek replaces them.
    if (events.ai().score() > 0)
        SendPrizeOf<Config::activity_rank_award>(
            player, RankingOf(player).own, "DYNC_Contest", "award",
            [&](auto& band) { return band.activity_type() == events.ai().serveractivitytype(); });
    SendLeftOfEvents(player);
    // The week is taken from now, so somebody who was away for a month gets the present events at
    // once and not those that he missed.
    events = OfWeek(WeekOf(now));
    AllowAgain(player, Msg::EIapType_LimitActivity);
    // RankingOf reckons the week's beginning from this time, so it may move only after the prize
    // has been worked out.
    info.set_nextactivityupdatetime(NextMonday(now));
    Msg::NotifyActivityUpdate push;
    *push.mutable_ai() = events.ai();
    *push.mutable_dri() = events.dailyrechargeactivity();
    player.Push(push);
    return true;
}

}  // namespace server
