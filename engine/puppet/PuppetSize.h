#pragma once

#include <limits>
#include <string_view>

namespace engine {

// Figures are baked as a page may show one, and as a fight shows them.
struct PuppetPage {
    std::string_view ending;  // of its file
    int from, to;             // of so many pixels in a row, so many are left
};
constexpr PuppetPage KPuppetPages[] = {{"", 1, 1}, {".small", 8, 3}};

// They are loaded in the first of these sizes that is sharp enough: in a fight cameras come a
// little nearer for moments, and the largest bosses stand there, and both may be magnified by a
// quarter.
struct PuppetSize {
    PuppetPage page;
    bool isHalf;
    float most;  // pixels of the screen for a figure unit
    constexpr float Scale() const {
        return static_cast<float>(page.to) / static_cast<float>(page.from) / (isHalf ? 2.f : 1.f);
    }
};
constexpr PuppetSize KPuppetSizes[] = {
    {KPuppetPages[1], true, 0.5f},
    {KPuppetPages[1], false, 1.25f},
    {KPuppetPages[0], true, 1.5f},
    {KPuppetPages[0], false, std::numeric_limits<float>::infinity()}};

}  // namespace engine
