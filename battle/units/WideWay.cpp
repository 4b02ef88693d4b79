/*
 * Holds one planned way as a list of corners. LeadTo fills it and moves corners away from near
 * edges, Next gives the front corner and drops reached ones, and End forgets goal and corners.
 */
#include "battle/units/WideWay.h"

#include "engine/navigation/Navigation.h"

namespace battle {

using engine::Navigation;
using engine::Vec3;

void WideWay::LeadTo(const Vec3& goal, const Vec3& from) {
    constexpr float KMoved = 1, KRoom = 2;
    // Measured against the goal last planned for, so small moves add up until they reach 1.
    if (_goal && glm::distance(*_goal, goal) < KMoved) return;
    _goal = goal;
    _corners = Navigation::Current().Way(from, goal);
    if (!_corners.empty()) _corners.erase(_corners.begin());  // where it stands
    for (size_t i = 0; i + 1 < _corners.size(); ++i)
        if (const auto edge = Navigation::Current().ClosestEdge(_corners[i]);
            edge && edge->distance < KRoom)
            _corners[i] = edge->point + edge->normal * KRoom;
}

void WideWay::End() {
    _goal.reset();
    _corners.clear();
}

std::optional<Vec3> WideWay::Next(const Vec3& place) {
    constexpr float KReached = 1;
    // The last corner is never dropped here, so on arrival Next still gives it.
    if (_corners.size() > 1 && glm::distance(place, _corners.front()) <= KReached)
        _corners.erase(_corners.begin());
    if (_corners.empty()) return std::nullopt;
    return _corners.front();
}

}  // namespace battle
