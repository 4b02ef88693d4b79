/*
 * Treats a ball as a capsule whose two ends coincide, so the segment and capsule routines serve it
 * too.
 */
#include "engine/physics/SphereBody.h"

#include <algorithm>

namespace engine {

float SphereBody::WorldRadius() const {
    Vec3 scale = glm::abs(Host().WorldScale());
    // The ball stays round under uneven scale, so the longest axis counts: scale 1, 3, 2 makes a
    // radius of 0.5 reach 1.5.
    return radius * std::max({scale.x, scale.y, scale.z});
}

Segment SphereBody::Center() const {
    Vec3 middle = Host().PointToWorld(center);
    return {middle, middle};
}

bool SphereBody::IsTouched(const Segment& way, float ball) const {
    float reach = WorldRadius() + ball;
    return SquaredDistance(way, Center()) <= reach * reach;
}

std::optional<float> SphereBody::HitBy(const Vec3& from, const Vec3& direction) const {
    return RayToCapsule(from, direction, Center(), WorldRadius());
}

COMPONENT(SphereBody) {
    it.Has("radius", &SphereBody::radius);
    it.Has("center", &SphereBody::center);
}

}  // namespace engine
