#pragma once

#include <cstdint>

namespace server {

constexpr int64_t KDay = 86400, KWeek = 7 * KDay;
constexpr int64_t KFirstMonday = 4 * KDay;  // 1970 began on a Thursday

// Weeks are numbered, and begin on Monday.
constexpr int64_t WeekOf(int64_t time) {
    return (time - KFirstMonday) / KWeek;
}

constexpr int32_t NextMonday(int64_t time) {
    return static_cast<int32_t>(KFirstMonday + (WeekOf(time) + 1) * KWeek);
}

// Days of the calendar since then, 0 on the same one; the maker's builds turn them in China.
int32_t DaysSince(int64_t time);

// Days of a player are numbered, too: his first is 1.
inline int32_t DayFrom(int64_t created) {
    return DaysSince(created) + 1;
}

}  // namespace server
