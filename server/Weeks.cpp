/*
 * Does calendar arithmetic on UTC seconds. Times are shifted to the local wall clock, divided into
 * days or weeks, and shifted back where a time is returned.
 */
#include "server/Weeks.h"

#include <ctime>

#include "config/GameConfigManager.h"
#include "engine/core/Clock.h"

namespace server {
namespace {

constexpr int64_t KFirstMonday = 4 * KDay;  // 1970 began on a Thursday

// The clock on the wall there, ahead of UTC.
int64_t Ahead() {
    return config::GameConfigManager::instance().IsChannelTarn() ? 8 * 3600 : 0;
}

int64_t DayOf(int64_t time) {
    return (time + Ahead()) / KDay;
}

}  // namespace

int64_t BeginOfDay(int64_t time) {
    // With a clock 8 hours ahead, 60000 falls on day 1 and gives 86400 - 28800 = 57600, which is
    // 16:00 UTC.
    return DayOf(time) * KDay - Ahead();
}

int32_t DaysSince(int64_t time) {
    return static_cast<int32_t>(DayOf(engine::Clock::UtcSeconds()) - DayOf(time));
}

int64_t WeekOf(int64_t time) {
    return (time + Ahead() - KFirstMonday) / KWeek;
}

int32_t NextMonday(int64_t time) {
    // Lies after the given time even if that is itself Monday's midnight: then it is a week later.
    return static_cast<int32_t>(KFirstMonday + (WeekOf(time) + 1) * KWeek - Ahead());
}

int32_t NextMonth(int64_t time) {
    const std::time_t there = time + Ahead();
    std::tm date = *std::gmtime(&there);
    // In December this gives month 12, which timegm turns into January of the next year.
    date.tm_mon += 1;
    date.tm_mday = 1;
    date.tm_hour = date.tm_min = date.tm_sec = 0;
    return static_cast<int32_t>(::timegm(&date) - Ahead());
}

}  // namespace server
