/*
 * Splits spans of seconds into days, hours, minutes and seconds for several text forms, converts
 * between calendar time and stamps, and keeps an id in a file. The text methods all go through
 * ConvertTime, so they agree on where a day or an hour ends.
 */
#include "spare/XTools.h"

#include <ctime>

#include "config/TimeHelper.h"
#include "engine/core/Clock.h"
#include "engine/core/Files.h"
#include "spare/RandomOperate.h"
#include "spare/Translator.h"

namespace spare {

using config::Format;

// Each remainder drops the larger units before the division: 90061 gives 1 day, 1 hour, 1 minute
// and 1 second. A negative span gives parts that are negative or 0.
XTools::Span XTools::ConvertTime(int total_seconds) {
    return {total_seconds / seconds_per_day, total_seconds % seconds_per_day / seconds_per_hour,
            total_seconds % seconds_per_hour / seconds_per_minute,
            total_seconds % seconds_per_minute};
}

std::string XTools::GetTimeStr(int total_seconds) {
    const int day = ConvertTime(total_seconds).day;
    return (day > 0 ? std::to_string(day) + "D " : "") + GetTimeHMSStr(total_seconds);
}

std::string XTools::GetTimeHMSStr(int total_seconds) {
    const Span span = ConvertTime(total_seconds);
    return Format("{0:D2}:{1:D2}:{2:D2}", span.hour, span.minute, span.second);
}

// Parts of 0 are left out, so 90000 shows just a day and an hour, and 0 seconds gives an empty
// text.
std::string XTools::GetShortTimeStr(int total_seconds) {
    const Span span = ConvertTime(total_seconds);
    std::string text;
    for (auto [number, unit] : {std::pair(span.day, "DAY"),
                                {span.hour, "HOUR"},
                                {span.minute, "MINUTE"},
                                {span.second, "SECOND"}})
        if (number > 0) text += std::to_string(number) + Translator::Instance().GetText(unit);
    return text;
}

std::string XTools::GetDayAndHourTimeStr(int total_seconds) {
    const Span span = ConvertTime(total_seconds);
    const std::string days =
        span.day > 0 ? std::to_string(span.day) + Translator::Instance().GetText("D") + " " : "";
    // Seconds are cut off, not rounded: 3659 ends in 01:00.
    return days + Format("{0:D2}:{1:D2}", span.hour, span.minute);
}

int64_t XTools::DateTimeToStamp(const config::CalendarTime& local) {
    std::tm time{};
    // std::tm counts years from 1900 and months from 0. mktime reads the fields as local time and
    // returns -1 for a time it can't represent.
    time.tm_year = local.year - 1900;
    time.tm_mon = local.month - 1;
    time.tm_mday = local.day;
    time.tm_hour = local.hour;
    time.tm_min = local.minute;
    time.tm_sec = local.second;
    time.tm_isdst = -1;  // as the calendar has it at that time
    return std::mktime(&time);
}

config::CalendarTime XTools::StampToDateTime(int64_t stamp) {
    return config::TimeHelper::GetLocalTime(stamp);
}

int64_t XTools::GetCurTimeStamp() {
    return engine::Clock::UtcSeconds();
}

int64_t XTools::GetLocalTimeStamp(int64_t serverStamp, int64_t offset) {
    // The local offset is looked up for serverStamp as it came, before offset is added.
    return serverStamp + offset + engine::Clock::LocalOffset(serverStamp);
}

std::string XTools::GetUDID() {
    const std::string path = engine::Folders::writable + "/UserSetting.cfg";
    const std::string stored = engine::Files::Read(path).value_or("");
    // The id is the first line. A file that can't be read counts as empty and, like an empty first
    // line, leads to a new id; without a line break the whole text is taken.
    if (auto line = stored.substr(0, stored.find('\n')); !line.empty()) return line;
    const std::string made = "a-" + RandomOperate::GenerateCheckCode(14);
    engine::Files::Write(path, made + "\n");
    return made;
}

}  // namespace spare
