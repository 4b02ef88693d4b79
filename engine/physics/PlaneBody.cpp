/*
 * Solves contact with an endless plane through signed heights above it, measured along the node's
 * turned y axis.
 */
#include "engine/physics/PlaneBody.h"

#include <algorithm>

namespace engine {

float PlaneBody::Height(const Vec3& point) const {
    return glm::dot(point - Host().Position(), Host().Rotation() * Vec3(0, 1, 0));
}

bool PlaneBody::IsTouched(const Segment& way, float ball) const {
    return std::min(Height(way.from), Height(way.to)) <= ball;
}

std::optional<float> PlaneBody::HitBy(const Vec3& from, const Vec3& direction) const {
    // Height changes evenly along the ray: from 6, with a fall of 2 per length of direction, the
    // hit is at 3.
    float height = Height(from), fall = height - Height(from + direction);
    return height >= 0 && fall > 0 ? std::optional(height / fall) : std::nullopt;
}

COMPONENT(PlaneBody) {}

}  // namespace engine
