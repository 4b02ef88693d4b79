/*
 * Moves over a map by the links between its points. Begin has to come first, since the other
 * methods start from _point. GoOn and GoToBoss also note the point that the next step mustn't
 * return to.
 */
#include "battle/director/Trek.h"

#include <vector>

#include "config/tables/map.pb.h"
#include "engine/core/Dice.h"

namespace battle {

void Trek::Begin(int32_t point) {
    _point = PointOf(point);
    _previousPoint = 0;
}

bool Trek::GoOn(engine::Dice& dice) {
    std::vector<int32_t> points(_point->next_id().begin(), _point->next_id().end());
    // With links 3 and 7 and coming from 3, only 7 is left. With 3 alone nothing is, and the trek
    // stays where it stands.
    std::erase(points, _previousPoint);
    if (points.empty()) return false;
    _previousPoint = _point->id();
    _point = PointOf(points[static_cast<size_t>(dice.Below(static_cast<int>(points.size())))]);
    return true;
}

Field Trek::GoToBoss() {
    // The current point's first boss link is where the foes stand, and that point's own first boss
    // link is where the squad does.
    const auto foes = PointOf(_point->boss_next_id(0)), squad = PointOf(foes->boss_next_id(0));
    // The trek goes on from the foes' point and won't turn back to the squad's.
    _previousPoint = squad->id();
    _point = foes;
    return Field::Between(squad, foes);
}

Spot Trek::Facing(const engine::Vec3& point) const {
    return Spot::LookingAt(PlaceOf(_point), point);
}

}  // namespace battle
