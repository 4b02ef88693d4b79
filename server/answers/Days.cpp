// A new day, week and month: what can be done again, and the push that tells it. The client forgets
// the same things when it hears of it.
#include <algorithm>
#include <limits>

#include "config/LuaFunc.h"
#include "config/Turns.h"
#include "config/tables/pvp_rank_award.pb.h"
#include "engine/core/Clock.h"
#include "proto/Maps.h"
#include "proto/Notices.pb.h"
#include "server/Answers.h"
#include "server/Chores.h"
#include "server/ErrandBoard.h"
#include "server/LeftAwards.h"
#include "server/MonthCards.h"
#include "server/Prizes.h"
#include "server/Purchases.h"
#include "server/TopUps.h"
#include "server/Unlocks.h"
#include "server/Weeks.h"
#include "server/answers/Arena.h"
#include "server/answers/Dragon.h"
#include "server/answers/Friends.h"
#include "server/answers/Ladder.h"

using config::ForgetDay;
using config::LuaFunc;

namespace server {
namespace {

// What the places of arena and ladder are worth each day, also on those that he was away.
void PayPlaces(Player& player, int32_t days) {
    using Config::pvp_rank_award;
    // The place that he has now counts for all the days of his absence; what it was in between is
    // not known here.
    SendPrize<pvp_rank_award>(player, arena(player).rank(), "DYNC_ArenaDay", "daily_award", days);
    // Who has no place on the ladder yet stands below all that have one.
    constexpr int32_t KLowest = std::numeric_limits<int32_t>::max();
    const int32_t rung = ladder(player).ladderrank();
    // Arena places are paid without such a question, but the ladder pays nothing until it is open
    // to him.
    if (IsOpen(player, Msg::EGameFunction_Ladder))
        SendPrize<pvp_rank_award>(player, rung > 0 ? rung : KLowest, "DYNC_LadderDay",
                                  "ladder_daily_award", days);
}

// Sets back what is counted by the day outside of player.info, which TurnTheDay does itself. A new
// daily counter kept in one of these messages needs its line here, or it would go on counting over
// midnight.
void ForgetAttempts(Player& player) {
    auto& data = player.data;
    for (auto& copy : *data.mutable_eventcopyinfolist()) ForgetDay(copy);
    ForgetDay(*data.mutable_loopquestinfolist());
    data.set_dailyadprogress(0);
    for (auto& dot : *data.mutable_dailyrpstatus()) dot.set_value(false);
    arena(player).set_pvptimes(0);
    arena(player).set_refreshtimes(0);
    // Other counters here go back to 0, but this one starts from the number of free battles.
    ladder(player).set_laddertimes(LuaFunc::instance().KLadderBattleFreeTimes);
    dragon(player).set_times(0);
    ForgetDay(player.guild.self);
    // Calling the mutable accessor would create the message for a player who has none, so its
    // presence is asked for first.
    if (data.has_guildmonsterpinfo()) ForgetDay(*data.mutable_guildmonsterpinfo());
    for (auto& other : *friends(player).mutable_friendlist()) ForgetDay(*other.mutable_fi());
}

// Moves the login gifts on by one day. A new list begins once the last gift was received, not when
// it has merely fallen due. With three lists, 2 is followed by 2 % 3 + 1 = 3, and 3 by 1. The
// first gift of a new list is due at once, as the count goes from 0 to 1 below.
void NextLoginAward(Msg::LoginAwardInfo& award) {
    auto& script = LuaFunc::instance();
    if (award.awardrecieved() >= script.KLoginAwardNumEveryList) {
        award.set_awardlistid(award.awardlistid() % script.KLoginAwardListNum + 1);
        award.set_awardrecieved(0);
        award.set_awardcanrecieve(0);
    }
    award.set_awardcanrecieve(
        std::min(award.awardcanrecieve() + 1, script.KLoginAwardNumEveryList));
}

// The marks are set to false and not erased, because GetAccumulatedCheckInAward refuses a day that
// has no entry.
void RestartCheckIn(Player& player, int64_t now) {
    if (!config::RestartCheckIn(player.info, now)) return;
    for (auto& day : *player.data.mutable_accumulatedcheckinstatus()) day.set_value(false);
}

}  // namespace

CHORE(TurnTheDay) {
    const int64_t now = engine::Clock::UtcSeconds();
    auto& info = player.info;
    if (now < info.lastdailyupdate() + KDay) return false;
    // Kept for SendLeftOfFirstDays, since the stored time is overwritten two lines on.
    const int64_t before = info.lastdailyupdate();
    // Whole days count: two and a half days make 2. The test above ensures at least 1.
    const auto days = static_cast<int32_t>((now - before) / KDay);
    info.set_lastdailyupdate(static_cast<int32_t>(BeginOfDay(now)));
    ForgetDay(info);
    ForgetAttempts(player);
    ErrandBoard(player).BeginDay();
    // Days away make further gifts due, up to the end of the list. As nothing is received in this
    // loop, a long absence cannot run through several lists.
    for (int day = 0; day < days; ++day) NextLoginAward(*info.mutable_loginaward());
    RestartCheckIn(player, now);
    PayCards(player, days);
    PayPlaces(player, days);
    SendLeftOfFirstDays(player, before);
    TopUps(player).NextDay();
    AllowAgain(player, Msg::EIapType_LimitDay);

    // Filled after all the changes, so that the client gets the new state of gifts and missions.
    Msg::NotifyPlayerDailyUpdate push;
    push.set_lastdailyupdate(info.lastdailyupdate());
    *push.mutable_loginaward() = info.loginaward();
    *push.mutable_heromissionlist() = player.data.heromissionlist();
    player.Push(push);
    return true;
}

CHORE(TurnTheWeek) {
    const int64_t now = engine::Clock::UtcSeconds();
    auto& info = player.info;
    if (now < info.nextweeklyupdatetime()) return false;
    // Reckoned from now and not from the old time, so several missed weeks are made up for in a
    // single turn.
    info.set_nextweeklyupdatetime(NextMonday(now));
    config::ForgetWeek(info);
    config::ForgetWeek(*player.data.mutable_loopquestinfolist());
    AllowAgain(player, Msg::EIapType_LimitWeek);
    Msg::NotifyPlayerWeeklyUpdate push;
    push.set_nextweeklyupdatetime(info.nextweeklyupdatetime());
    player.Push(push);
    return true;
}

CHORE(TurnTheMonth) {
    auto& info = player.info;
    if (engine::Clock::UtcSeconds() < info.nextmonthlyupdatetime()) return false;
    // Here too now is the start, so missed months do not bring one push after another.
    info.set_nextmonthlyupdatetime(NextMonth(engine::Clock::UtcSeconds()));
    config::ForgetMonth(info);
    AllowAgain(player, Msg::EIapType_LimitMonth);
    Msg::NotifyPlayerMonthlyUpdate push;
    push.set_nextmonthlyupdatetime(info.nextmonthlyupdatetime());
    player.Push(push);
    return true;
}

}  // namespace server
