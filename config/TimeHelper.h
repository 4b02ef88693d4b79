#pragma once

#include <cstdint>

#include "config/Format.h"

namespace config {

// Between the seconds since 1970-01-01 UTC that the server sends and calendar times.
class TimeHelper {
 public:
    // With the zone's offset at that time.
    static CalendarTime GetLocalTime(int64_t seconds);
    static CalendarTime GetUtcTime(int64_t seconds);
    static int64_t Timestamp();  // the device's clock, not the server's

    // A correction of the device's clock from one exchange with a server: when the client sent, the
    // server received, the server sent and the client received.
    struct AdjustTime {
        int64_t t1 = 0, t2 = 0, t3 = 0, t4 = 0;
        int64_t d() const { return t2 + t4 - t1 - t3; }        // there and back
        int64_t t() const { return (t2 + t3 - t1 - t4) / 2; }  // to add to the clock
    };
    static void SetAdjustedTime(int32_t t1, int32_t t2, int32_t t3, int32_t t4);
    static bool TimeIsRight();  // whether there is a correction

    // The corrected clock, and seconds from now to a time.
    static int64_t UtcNow();
    static CalendarTime Now();
    static int64_t FromNowTo(int64_t time) { return time - UtcNow(); }
};

}  // namespace config
