#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

namespace ui {

// One unit as a developer has chosen it. Its name is that of its record's figure behind its stars:
// "5_old-brine".
struct BenchRow {
    int32_t star = 0;
    std::string kind;  // the class, in words
    std::string name;
    int32_t tier = 0;
    int32_t level = 0;
};

// How rows are kept on the device: "5*战士*5_old-brine*0*40-". Foes have no tier.
std::string TextOf(const std::vector<BenchRow>& rows, bool withTier);
// What is no row is left out, and so is the end of a damaged text.
std::vector<BenchRow> ReadRows(std::string_view text, bool withTier);

}  // namespace ui
