#pragma once

#include <concepts>
#include <cstdint>
#include <initializer_list>
#include <optional>
#include <string>
#include <string_view>
#include <variant>

namespace config {

// A point in time as a calendar shows it.
struct CalendarTime {
    int year = 1970, month = 1, day = 1, hour = 0, minute = 0, second = 0;
    bool operator==(const CalendarTime&) const = default;
};

// What fills a placeholder.
class FormatArgument {
 public:
    FormatArgument(std::integral auto value) : _value(static_cast<int64_t>(value)) {}
    FormatArgument(float value) : _value(value) {}
    FormatArgument(double value) : _value(value) {}
    FormatArgument(std::string_view value) : _value(value) {}
    FormatArgument(const std::string& value) : _value(std::string_view(value)) {}
    FormatArgument(const char* value) : _value(std::string_view(value)) {}
    FormatArgument(const CalendarTime& value) : _value(value) {}

    // Nothing when the pattern doesn't fit.
    std::optional<std::string> Write(std::string_view pattern) const;

 private:
    std::variant<int64_t, float, double, std::string_view, CalendarTime> _value;
};

// Fills the placeholders {0}, {1:D2} ... of a template:
//     D, D2      whole numbers, with at least so many digits
//     X2         hexadecimal
//     F, F1, N1  so many decimals (F: two), N with commas between thousands
//     #.##       at most two decimals, no zero before or behind
//     MM/dd HH:mm, yyyy-MM-dd   times
// without a pattern: the shortest form. Numbers are taken at 7 significant digits (15 for double),
// then rounded with halves away from zero. "{{" and "}}" are braces. A placeholder that has no
// argument, or a pattern that is none of these, stays as it is.
std::string FormatList(std::string_view text, std::initializer_list<FormatArgument> arguments);

template <class... Arguments>
std::string Format(std::string_view text, const Arguments&... arguments) {
    return FormatList(text, {arguments...});
}

}  // namespace config
