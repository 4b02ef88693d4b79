#pragma once

#include "player/Records.h"

namespace player {

// Now, as the server has it, and what the server's turns of day, week and month reset. All times
// are seconds since 1970-01-01 UTC.
class ServerTime {
 public:
    static constexpr int32_t KSecondsOfDay = 86400;

    int32_t GetCurrentTimestamp() const;
    // Seconds until then, below 0 once it has passed.
    int32_t LeftUntil(int64_t timestamp) const;
    int64_t EndOf(int32_t span) const;  // that begins now, in seconds
    int64_t NextDay() const;            // has passed while the push is late
    float GetDiffSeconds(int64_t server_time) const;
    // Midnights passed since then: at UTC+8 on the maker's channel, at UTC elsewhere.
    int32_t GetDayFromTime(int32_t timestamp) const;
    int32_t GetDayFromCreate() const;  // 1 on the day on which the player was created

    void StartClock();  // the login's time is the server's now
    void DailyUpdate(const Msg::NotifyPlayerDailyUpdate& msg);
    void WeeklyUpdate(const Msg::NotifyPlayerWeeklyUpdate& msg);
    void MonthlyUpdate(const Msg::NotifyPlayerMonthlyUpdate& msg);

 private:
    int32_t _localLoginTimeStamp = 0;
};

}  // namespace player
