/*
 * Reads numbers, truth values, vectors and colours from text and refuses whatever doesn't fit as a
 * whole. The float and vector readers share ParseNumbers, which counts what it reads, while int
 * and Color call std::from_chars themselves. A failure ends in ThrowBadValue, which puts the text
 * and what was wanted into an Error.
 */
#include "engine/core/Values.h"

#include <charconv>

namespace engine {
namespace {

// Reads up to four numbers; answers how many there were, or -1 for anything else.
int ParseNumbers(std::string_view text, float* numbers) {
    const char* at = text.data();
    const char* end = at + text.size();
    int count = 0;
    while (true) {
        while (at != end && *at == ' ') ++at;
        if (at == end) return count;
        // Spaces at the end are already skipped, so this refuses only text after a fourth number,
        // which would otherwise be written past the array.
        if (count == 4) return -1;
        auto [next, error] = std::from_chars(at, end, numbers[count]);
        // Only a space or the end may follow a number: "1,2" is refused at the comma.
        if (error != std::errc() || (next != end && *next != ' ')) return -1;
        ++count;
        at = next;
    }
}

template <class Vec>
Vec ParseVec(std::string_view text, int wanted, std::string_view meaning) {
    float numbers[4];
    int count = ParseNumbers(text, numbers);
    // "2" gives 2 in every part, but "1 2" is refused where three are wanted.
    if (count == 1) return Vec(numbers[0]);
    if (count != wanted) ThrowBadValue(text, meaning);
    Vec result;
    for (int i = 0; i < wanted; ++i) result[i] = numbers[i];
    return result;
}

}  // namespace

void ThrowBadValue(std::string_view text, std::string_view wanted) {
    throw Error("'{}' is not {}", text, wanted);
}

template <>
bool ParseValue(std::string_view text) {
    if (text == "true" || text == "1") return true;
    if (text == "false" || text == "0") return false;
    ThrowBadValue(text, "true or false");
}

template <>
int ParseValue(std::string_view text) {
    int value = 0;
    // from_chars stops at the first character it can't use, so without the check of end "12px"
    // would pass as 12.
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
    if (error != std::errc() || end != text.data() + text.size())
        ThrowBadValue(text, "a whole number");
    return value;
}

template <>
float ParseValue(std::string_view text) {
    float numbers[4];
    if (ParseNumbers(text, numbers) != 1) ThrowBadValue(text, "a number");
    return numbers[0];
}

template <>
std::string ParseValue(std::string_view text) {
    return std::string(text);
}

template <>
Vec2 ParseValue(std::string_view text) {
    return ParseVec<Vec2>(text, 2, "two numbers");
}

template <>
Vec3 ParseValue(std::string_view text) {
    return ParseVec<Vec3>(text, 3, "three numbers");
}

template <>
Vec4 ParseValue(std::string_view text) {
    return ParseVec<Vec4>(text, 4, "four numbers");
}

template <>
Color ParseValue(std::string_view text) {
    uint32_t value = 0;
    bool hasAlpha = text.size() == 9;
    const char* end = text.data() + text.size();
    if (text.empty() || text[0] != '#' || (text.size() != 7 && !hasAlpha) ||
        std::from_chars(text.data() + 1, end, value, 16).ptr != end)
        ThrowBadValue(text, "a colour such as #RRGGBB or #RRGGBBAA");
    // "#FF8000" is read as 0xFF8000 and becomes 0xFF8000FF, which is opaque; the parts are then 1,
    // 128/255, 0 and 1.
    if (!hasAlpha) value = value << 8 | 0xFF;
    auto part = [value](int shift) { return static_cast<float>(value >> shift & 0xFF) / 255.f; };
    return {part(24), part(16), part(8), part(0)};
}

}  // namespace engine
