#pragma once

#include "engine/core/Math.h"

namespace battle {

// A place on the field and where one looks from there.
struct Spot {
    engine::Vec3 position{0};
    float yaw = 0;

    static Spot LookingAt(const engine::Vec3& position, const engine::Vec3& point);
};

// The grid on which a side lines up around its anchor: three places a row, 1 to 3 in front of the
// anchor, 4 to 6 level with it. Seen from behind, place 1 is on the left; of foes on the right, so
// that equal places face each other.
enum class GridOf { Squad, Opponents, Monsters };
engine::Vec3 GetPosByFormation(int32_t location, GridOf whose, const Spot& anchor);

}  // namespace battle
