/*
 * Turns seconds into calendar fields and keeps one correction for the device's clock, which UtcNow
 * and everything built on it apply.
 */
#include "config/TimeHelper.h"

#include <chrono>
#include <optional>

#include "engine/core/Clock.h"
#include "engine/core/Log.h"

namespace config {
namespace {

std::optional<TimeHelper::AdjustTime> theCorrection;

}  // namespace

CalendarTime TimeHelper::GetUtcTime(int64_t seconds) {
    std::chrono::sys_seconds time{std::chrono::seconds(seconds)};
    // Floor rather than truncation keeps times before 1970 right: -1 second falls on 1969-12-31 at
    // 23:59:59, not on the next day.
    auto day = std::chrono::floor<std::chrono::days>(time);
    std::chrono::year_month_day date(day);
    std::chrono::hh_mm_ss clock(time - day);
    return {static_cast<int>(date.year()),
            static_cast<int>(static_cast<unsigned>(date.month())),
            static_cast<int>(static_cast<unsigned>(date.day())),
            static_cast<int>(clock.hours().count()),
            static_cast<int>(clock.minutes().count()),
            static_cast<int>(clock.seconds().count())};
}

CalendarTime TimeHelper::GetLocalTime(int64_t seconds) {
    // Shifts the seconds by the zone's offset and then reads them as if they were UTC.
    return GetUtcTime(seconds + engine::Clock::LocalOffset(seconds));
}

int64_t TimeHelper::Timestamp() {
    return engine::Clock::UtcSeconds();
}

void TimeHelper::SetAdjustedTime(int32_t t1, int32_t t2, int32_t t3, int32_t t4) {
    // Replaces any earlier correction. With 100, 110, 111 and 103, t() is (110 + 111 - 100 - 103)
    // / 2 = 9 seconds to add.
    theCorrection = {t1, t2, t3, t4};
    engine::Log::Info("SetAdjustedTime AdTime.t is {}", theCorrection->t());
}

bool TimeHelper::TimeIsRight() {
    return theCorrection.has_value();
}

int64_t TimeHelper::UtcNow() {
    // Until a correction is set this is the device's clock as it stands.
    return Timestamp() + (theCorrection ? theCorrection->t() : 0);
}

CalendarTime TimeHelper::Now() {
    return GetLocalTime(UtcNow());
}

}  // namespace config
