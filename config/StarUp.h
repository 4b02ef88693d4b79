#pragma once

#include <compare>
#include <cstdint>
#include <optional>

namespace Config {
class heroes_Record;
}

namespace config {

// What the next star takes: heroes of one kind, or those of a camp who have so many stars.
struct StarUpMaterial {
    int32_t type = 0;   // Msg::THeroStarUpMaterialType
    int32_t camp = 0;   // for heroes of a camp
    int32_t param = 0;  // the hero's id, or the stars
    auto operator<=>(const StarUpMaterial&) const = default;
};

// None for a hero who rises no further.
std::optional<StarUpMaterial> MaterialFor(const Config::heroes_Record& hero);
// The advance points that it takes besides.
int32_t StarUpPrice(const Config::heroes_Record& hero);

bool IsMaterial(const Config::heroes_Record& hero, const StarUpMaterial& wanted);

}  // namespace config
