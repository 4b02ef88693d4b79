#pragma once

#include <cstdint>

namespace server {

constexpr int64_t KWeek = 7 * 86400, KFirstMonday = 4 * 86400;  // 1970 began on a Thursday

// Weeks are numbered, and begin on Monday.
constexpr int64_t WeekOf(int64_t time) {
    return (time - KFirstMonday) / KWeek;
}

constexpr int32_t NextMonday(int64_t time) {
    return static_cast<int32_t>(KFirstMonday + (WeekOf(time) + 1) * KWeek);
}

}  // namespace server
