#pragma once

#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "engine/core/Error.h"
#include "engine/core/Math.h"

namespace engine {

// Reads one value of a template or data file. Throws Error that quotes the text.
template <class T>
T ParseValue(std::string_view text);

template <>
bool ParseValue(std::string_view text);
template <>
int ParseValue(std::string_view text);
template <>
float ParseValue(std::string_view text);
template <>
std::string ParseValue(std::string_view text);
template <>
inline std::string_view ParseValue(std::string_view text) {
    return text;
}
template <>
Vec2 ParseValue(std::string_view text);  // "x y", or one number for both
template <>
Vec3 ParseValue(std::string_view text);  // "x y z", or one number for all
template <>
Vec4 ParseValue(std::string_view text);
template <>
Color ParseValue(std::string_view text);  // "#RRGGBB" or "#RRGGBBAA"

[[noreturn]] void ThrowBadValue(std::string_view text, std::string_view wanted);

template <class T>
T ParseChoice(std::string_view text, const std::vector<std::pair<std::string_view, T>>& choices) {
    std::string known;
    for (auto& [name, value] : choices) {
        if (name == text) return value;
        known += (known.empty() ? "" : ", ") + std::string(name);
    }
    ThrowBadValue(text, "one of " + known);
}

}  // namespace engine
