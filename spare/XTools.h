#pragma once

#include <cstdint>
#include <string>

#include "config/Format.h"

namespace spare {

// Spans of time as texts, instants as seconds, and an id for this installation.
class XTools {
 public:
    static constexpr int seconds_per_day = 86400;
    static constexpr int seconds_per_hour = 3600;
    static constexpr int seconds_per_minute = 60;

    struct Span {
        int day, hour, minute, second;
    };
    static Span ConvertTime(int total_seconds);

    static std::string GetTimeStr(int total_seconds);            // 1D 01:01:01
    static std::string GetTimeHMSStr(int total_seconds);         // 01:01:01, without the days
    static std::string GetShortTimeStr(int total_seconds);       // 1DAY1HOUR
    static std::string GetDayAndHourTimeStr(int total_seconds);  // 1D 01:01

    // The device's local time and seconds since 1970 UTC.
    static int64_t DateTimeToStamp(const config::CalendarTime& local);
    static config::CalendarTime StampToDateTime(int64_t stamp);
    static int64_t GetCurTimeStamp();
    static int64_t GetLocalTimeStamp(int64_t serverStamp, int64_t offset);

    // Made at the first call and kept in the writable folder.
    static std::string GetUDID();
};

}  // namespace spare
