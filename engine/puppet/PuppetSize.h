#pragma once

#include <string_view>

namespace engine {

// How large the pictures of a figure are baked: for pages that show one figure, for scenes seen
// from near, and as a fight shows them.
enum class PuppetSize { Whole, Half, Small };

struct PuppetPage {
    std::string_view ending;  // of its file
    int from, to;             // of so many pixels in a row, so many are left
    constexpr float Scale() const { return static_cast<float>(to) / static_cast<float>(from); }
};
constexpr PuppetPage KPuppetPages[] = {{"", 1, 1}, {".half", 2, 1}, {".small", 8, 3}};

}  // namespace engine
