/*
 * Turns text into anchors. Text that starts like a number is read as a point or a span, and all
 * else is looked up among the names.
 */
#include "engine/ui/Anchors.h"

#include <algorithm>
#include <cctype>

namespace engine {
namespace {

const std::vector<std::pair<std::string_view, Anchors>> KNamed = {
    {"center", {{0.5f, 0.5f}, {0.5f, 0.5f}}},
    {"top", {{0.5f, 1}, {0.5f, 1}}},
    {"bottom", {{0.5f, 0}, {0.5f, 0}}},
    {"left", {{0, 0.5f}, {0, 0.5f}}},
    {"right", {{1, 0.5f}, {1, 0.5f}}},
    {"top-left", {{0, 1}, {0, 1}}},
    {"top-right", {{1, 1}, {1, 1}}},
    {"bottom-left", {{0, 0}, {0, 0}}},
    {"bottom-right", {{1, 0}, {1, 0}}},
    {"stretch", {{0, 0}, {1, 1}}},
    {"stretch-top", {{0, 1}, {1, 1}}},
    {"stretch-middle", {{0, 0.5f}, {1, 0.5f}}},
    {"stretch-bottom", {{0, 0}, {1, 0}}},
    {"stretch-left", {{0, 0}, {0, 1}}},
    {"stretch-center", {{0.5f, 0}, {0.5f, 1}}},
    {"stretch-right", {{1, 0}, {1, 1}}},
};

// The first character alone decides, so ".5 1" and "-0.1 0" are numbers, while an empty text goes
// to the names.
bool IsNumber(std::string_view text) {
    return !text.empty() &&
           (std::isdigit(static_cast<unsigned char>(text[0])) || text[0] == '.' || text[0] == '-');
}

}  // namespace

template <>
Anchors ParseValue(std::string_view text) {
    if (!IsNumber(text)) return ParseChoice(text, KNamed);
    // Spaces tell the two forms apart: "0.5 1" has one and gives a point, with low and high equal;
    // "0 0 1 0.5" has three and gives a span.
    if (std::count(text.begin(), text.end(), ' ') < 2) {
        auto point = ParseValue<Vec2>(text);
        return {point, point};
    }
    auto span = ParseValue<Vec4>(text);
    return {{span.x, span.y}, {span.z, span.w}};
}

}  // namespace engine
