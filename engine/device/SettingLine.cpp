/*
 * Writes one setting as a line of text and reads it back. Keys and text values are escaped, so a
 * raw tab or line break is always a separator; parsing can therefore split at the tabs first and
 * unescape the pieces afterwards. The kind word in the middle decides how the value is read, and
 * input that doesn't fit gives nullopt instead of a guess.
 */
#include "engine/device/SettingLine.h"

#include <charconv>

namespace engine {
namespace {

// Both run in parallel: a backslash and the letter at one place in KLetters stand for the
// character at that place in KEscaped.
constexpr std::string_view KEscaped = "\\\t\n\r", KLetters = "\\tnr";

std::string Escape(std::string_view text) {
    std::string out;
    for (char letter : text) {
        size_t place = KEscaped.find(letter);
        if (place != KEscaped.npos) out += '\\';
        out += place == KEscaped.npos ? letter : KLetters[place];
    }
    return out;
}

std::optional<std::string> Unescape(std::string_view text) {
    std::string out;
    for (size_t i = 0; i < text.size(); ++i) {
        if (text[i] != '\\') {
            out += text[i];
            continue;
        }
        // A backslash at the very end, or before an unknown letter, refuses the whole text.
        size_t place = ++i < text.size() ? KLetters.find(text[i]) : KLetters.npos;
        if (place == KLetters.npos) return std::nullopt;
        out += KEscaped[place];
    }
    return out;
}

template <class Number>
std::string Print(Number value) {
    char text[32];
    return {text, std::to_chars(text, text + sizeof text, value).ptr};
}

template <class Number>
std::optional<SettingValue> Parse(std::string_view text) {
    Number value{};
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
    // The number must fill the text: "12x" stops at the x, and an empty or too large one sets the
    // error.
    if (error != std::errc() || end != text.data() + text.size()) return std::nullopt;
    return value;
}

std::optional<SettingValue> ParseValue(std::string_view kind, std::string_view text) {
    if (kind == "int") return Parse<int32_t>(text);
    if (kind == "float") return Parse<float>(text);
    if (kind == "text") return Unescape(text);
    if (kind == "none") return SettingValue();
    return std::nullopt;
}

}  // namespace

std::string SettingLine(std::string_view key, const SettingValue& value) {
    // Even without a value the second tab is written, as ParseSettingLine needs two.
    std::string rest = "none\t";
    if (auto number = std::get_if<int32_t>(&value)) rest = "int\t" + Print(*number);
    if (auto number = std::get_if<float>(&value)) rest = "float\t" + Print(*number);
    if (auto text = std::get_if<std::string>(&value)) rest = "text\t" + Escape(*text);
    return Escape(key) + "\t" + rest + "\n";
}

std::optional<std::pair<std::string, SettingValue>> ParseSettingLine(std::string_view line) {
    // Without a first tab, first + 1 wraps around to 0; that search does no harm, as the check
    // below refuses the line.
    size_t first = line.find('\t'), second = line.find('\t', first + 1);
    if (first == line.npos || second == line.npos) return std::nullopt;
    auto key = Unescape(line.substr(0, first));
    auto value = ParseValue(line.substr(first + 1, second - first - 1), line.substr(second + 1));
    if (!key || !value) return std::nullopt;
    return std::pair(*key, *value);
}

}  // namespace engine
