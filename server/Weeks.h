#pragma once

#include <cstdint>

namespace server {

constexpr int64_t KDay = 86400, KWeek = 7 * KDay;

// All that turns by the calendar turns at the same midnight: in China for the maker's builds, at
// UTC for the others. The client counts days by it, too.
int64_t BeginOfDay(int64_t time);
int32_t DaysSince(int64_t time);  // 0 on the same day

// Weeks are numbered, and begin on Monday.
int64_t WeekOf(int64_t time);
int32_t NextMonday(int64_t time);
int32_t NextMonth(int64_t time);

// Days of a player are numbered, too: his first is 1.
inline int32_t DayFrom(int64_t created) {
    return DaysSince(created) + 1;
}

}  // namespace server
