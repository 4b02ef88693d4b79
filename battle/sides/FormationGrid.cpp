/*
 * Finds where a unit of a formation stands: places in three lanes and three rows, measured from an
 * anchor and turned with its yaw.
 */
#include "battle/sides/FormationGrid.h"

#include <cmath>

#include "config/LuaFunc.h"

namespace battle {

using engine::Vec3;

Spot Spot::LookingAt(const Vec3& position, const Vec3& point) {
    const Vec3 way = point - position;
    const bool isThere = way.x == 0 && way.z == 0;
    // A yaw of 0 looks along z and 90 along x; if both points are the same there is no direction,
    // and 0 is taken.
    return {position, isThere ? 0 : glm::degrees(std::atan2(way.x, way.z))};
}

Vec3 GetPosByFormation(int32_t location, GridOf whose, const Spot& anchor) {
    const auto& script = config::LuaFunc::instance();
    const bool areMonsters = whose == GridOf::Monsters;
    const float across = areMonsters ? script.KMonsterFormationSpaceX : script.KHeroFormationSpaceX;
    const float ahead = areMonsters ? script.KMonsterFormationSpaceY : script.KHeroFormationSpaceY;

    const int lane = location % 3;  // 1, 2, 0
    float x = lane == 1 ? -across : lane == 0 ? across : 0;
    if (whose != GridOf::Squad) x = -x;
    const bool isFront = location >= 1 && location <= 3, isBack = location >= 4 && location <= 6;
    // For a Squad, place 4 is at (-across, 0) and place 9 at (across, -ahead); other grids mirror
    // x. Numbers outside 1 to 9 fall into the last row.
    const float z = isFront ? ahead : isBack ? 0 : -ahead;
    return anchor.position + engine::FromAngles({0, anchor.yaw, 0}) * Vec3(x, 0, z);
}

}  // namespace battle
