#pragma once

#include <compare>
#include <cstdint>

namespace config {

// Who counts as better, for the college: the first of these that differs decides. The five best
// teach there.
struct HeroRank {
    int32_t level = 0, tier = 0, star = 0;
    int64_t id = 0;
    auto operator<=>(const HeroRank&) const = default;
};
constexpr int KBestHeroes = 5;

}  // namespace config
