#pragma once

#include <cstdint>
#include <optional>

namespace Msg {
class PlayerInfo;
}

namespace config {

// What the player's own unit needs for its next star.
struct RoleStar {
    int32_t level, copy, challenge, money;  // copies that lie behind him; challenge 0: none
    int32_t heroStar, heroLevel;            // of one of his heroes

    // None at the top.
    static std::optional<RoleStar> After(int32_t star);

    // Whether each part is there.
    struct Met {
        bool level, hero, copy, challenge, money;
        bool All() const { return level && hero && copy && challenge && money; }
    };
    Met MetBy(const Msg::PlayerInfo& player, bool hasHero) const;
};

}  // namespace config
