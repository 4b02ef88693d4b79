/*
 * Fills brace placeholders in a template with typed values. FormatList scans the text once and
 * hands what stands between two braces to Fill, which splits it into index and pattern; the
 * argument then picks the Write overload for its stored type. A step that can't go on returns
 * nullopt, and the scanner then copies the opening brace as an ordinary character and goes on
 * behind it.
 */
#include "config/Format.h"

#include <algorithm>
#include <charconv>
#include <cstdio>
#include <limits>
#include <optional>

#include "config/Decimal.h"

namespace config {
namespace {

// Keeps the sum in DigitsAfter from overflowing and bounds the zeros that a pattern can ask for:
// D250 counts as D99.
constexpr int KMaxDigits = 99;

// "F1" with the letter F gives 1, "F" the usual number; nothing for another pattern.
std::optional<int> DigitsAfter(std::string_view letters, std::string_view pattern, int usual) {
    if (pattern.empty() || letters.find(pattern[0]) == letters.npos) return std::nullopt;
    if (pattern.size() == 1) return usual;
    int digits = 0;
    for (char digit : pattern.substr(1)) {
        // One wrong character refuses the whole pattern; D2x isn't read as D2.
        if (digit < '0' || digit > '9') return std::nullopt;
        digits = std::min(digits * 10 + digit - '0', KMaxDigits);
    }
    return digits;
}

std::string WithThousands(std::string text) {
    // Works leftward from the decimal point, or from the end, so an inserted comma doesn't shift
    // the places still to come. For -1234567.5 end is 8, commas go in at 5 and 2, and -1,234,567.5
    // results. The strict comparison keeps a comma from standing before the first digit.
    size_t end = std::min(text.find('.'), text.size()), start = text[0] == '-' ? 1 : 0;
    for (size_t place = end; place > start + 3;) text.insert(place -= 3, 1, ',');
    return text;
}

std::string PadLeft(std::string digits, int length) {
    size_t missing = static_cast<size_t>(std::max(length - static_cast<int>(digits.size()), 0));
    return std::string(missing, '0') + digits;
}

std::optional<std::string> WriteDecimal(const Decimal& number, std::string_view pattern) {
    if (pattern.empty()) return number.Shortest();
    if (pattern == "#.##") {
        std::string text = number.Shortest(2);
        // Text 0.5 becomes .5, and a plain 0 becomes empty.
        if (text.starts_with("0")) text.erase(0, 1);
        if (text.starts_with("-0")) text.erase(1, 1);
        return text;
    }
    if (auto decimals = DigitsAfter("F", pattern, 2)) return number.Fixed(*decimals);
    if (auto decimals = DigitsAfter("N", pattern, 2)) return WithThousands(number.Fixed(*decimals));
    return std::nullopt;
}

int64_t Truncated(double value) {
    constexpr double KLimit = 9.2e18;
    // Converting a double that int64_t can't hold is undefined, so infinities and huge values are
    // cut to a limit just below 2^63. NaN, which doesn't equal itself, gives 0.
    return value == value ? static_cast<int64_t>(std::clamp(value, -KLimit, KLimit)) : 0;
}

std::optional<std::string> WriteWhole(int64_t value, std::string_view pattern) {
    if (auto digits = DigitsAfter("D", pattern, 1)) {
        std::string text = std::to_string(value);
        bool isNegative = text[0] == '-';
        // The sign is taken off first so that the zeros go behind it: -5 with D3 gives -005.
        return (isNegative ? "-" : "") + PadLeft(text.substr(isNegative), *digits);
    }
    if (auto digits = DigitsAfter("X", pattern, 1)) {
        // Room for the 16 hex digits of 64 bits and the closing null. A negative value is written
        // as its two's complement, so -1 gives sixteen F.
        char text[17];
        std::snprintf(text, sizeof text, "%llX", static_cast<unsigned long long>(value));
        return PadLeft(text, *digits);
    }
    return std::nullopt;
}

std::optional<std::string> Write(int64_t value, std::string_view pattern) {
    // Written exactly, without the way through double, which can't hold every int64_t.
    if (pattern.empty()) return std::to_string(value);
    if (auto text = WriteWhole(value, pattern)) return text;
    return WriteDecimal(Decimal(static_cast<double>(value), 15), pattern);
}

std::optional<std::string> Write(float value, std::string_view pattern) {
    // With D or X the fraction is cut toward zero: 2.9 with D2 gives 02. Other patterns, the empty
    // one included, fall through to the decimal form.
    if (auto text = WriteWhole(Truncated(value), pattern)) return text;
    return WriteDecimal(Decimal(value, 7), pattern);
}

std::optional<std::string> Write(double value, std::string_view pattern) {
    if (auto text = WriteWhole(Truncated(value), pattern)) return text;
    return WriteDecimal(Decimal(value, 15), pattern);
}

std::optional<std::string> Write(std::string_view value, std::string_view) {
    return std::string(value);
}

std::optional<std::string> Write(const CalendarTime& time, std::string_view pattern) {
    if (pattern.empty()) pattern = "yyyy-MM-dd HH:mm:ss";
    // Case matters here: MM is the month, mm the minute.
    const std::pair<std::string_view, int> KParts[] = {{"yyyy", time.year}, {"MM", time.month},
                                                       {"dd", time.day},    {"HH", time.hour},
                                                       {"mm", time.minute}, {"ss", time.second}};
    std::string text;
    while (!pattern.empty()) {
        auto part =
            std::ranges::find_if(KParts, [&](auto& one) { return pattern.starts_with(one.first); });
        bool isPart = part != std::end(KParts);
        // A character that begins no part is copied alone, so separators pass through and each
        // round shortens the pattern. Month 3 and day 7 with MM/dd give 03/07.
        size_t length = isPart ? part->first.size() : 1;
        text += isPart ? PadLeft(std::to_string(part->second), static_cast<int>(length))
                       : std::string(pattern.substr(0, 1));
        pattern.remove_prefix(length);
    }
    return text;
}

}  // namespace

std::optional<std::string> FormatArgument::Write(std::string_view pattern) const {
    // The qualified name is needed because the member Write hides the free overloads here.
    return std::visit([pattern](auto& value) { return config::Write(value, pattern); }, _value);
}

namespace {

// The text for what stands between two braces: "0" or "0:D2".
std::optional<std::string> Fill(std::string_view inside,
                                std::initializer_list<FormatArgument> arguments) {
    // Without a colon this is the length of inside, and the pattern comes out empty. In 1:D2 it is
    // 1, which gives index 1 and pattern D2.
    size_t index = 0, colon = std::min(inside.find(':'), inside.size());
    auto [end, error] = std::from_chars(inside.data(), inside.data() + colon, index);
    // The number has to reach right up to the colon, so an empty index, a sign or a space before
    // the colon is refused.
    if (error != std::errc() || end != inside.data() + colon || index >= arguments.size())
        return std::nullopt;
    return arguments.begin()[index].Write(inside.substr(std::min(colon + 1, inside.size())));
}

}  // namespace

std::string FormatList(std::string_view text, std::initializer_list<FormatArgument> arguments) {
    std::string out;
    for (size_t i = 0; i < text.size(); ++i) {
        char letter = text[i];
        bool isDouble = i + 1 < text.size() && text[i + 1] == letter;
        if ((letter == '{' || letter == '}') && isDouble) ++i;
        // Only a single opening brace looks for its partner. For other characters end stays npos
        // and the letter is copied.
        size_t end = letter == '{' && !isDouble ? text.find('}', i) : text.npos;
        auto filled =
            end == text.npos ? std::nullopt : Fill(text.substr(i + 1, end - i - 1), arguments);
        out += filled ? *filled : std::string(1, letter);
        // Moves to the closing brace, which the loop then steps past. Filled text isn't scanned
        // again, so braces within a value stay as they are.
        if (filled) i = end;
    }
    return out;
}

}  // namespace config
