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

// Days of a player are numbered, too: his first is 1.
constexpr int32_t DayFrom(int64_t created, int64_t now) {
    return static_cast<int32_t>(now / KDay - created / KDay) + 1;
}

}  // namespace server
