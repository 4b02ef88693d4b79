/*
 * Treats an upright capsule as a line with a radius, both taken afresh from the node, so that
 * touches and rays come down to distances from that line.
 */
#include "engine/physics/CapsuleBody.h"

#include <algorithm>

namespace engine {

float CapsuleBody::WorldRadius() const {
    Vec3 scale = Host().WorldScale();
    // The wider of both scales, since the capsule stays round.
    return radius * std::max(std::abs(scale.x), std::abs(scale.z));
}

Segment CapsuleBody::Axis() const {
    // Half the line between the centers of the round ends: height 2 and radius 0.5 give 1 - 0.5 =
    // 0.5. A capsule lower than it is wide becomes a ball.
    float half = std::max(0.f, height * std::abs(Host().WorldScale().y) / 2 - WorldRadius());
    Vec3 middle = Host().PointToWorld(center), up = Host().Rotation() * Vec3(0, half, 0);
    return {middle - up, middle + up};
}

bool CapsuleBody::IsTouched(const Segment& way, float ball) const {
    float reach = WorldRadius() + ball;
    return SquaredDistance(way, Axis()) <= reach * reach;
}

std::optional<float> CapsuleBody::HitBy(const Vec3& from, const Vec3& direction) const {
    return RayToCapsule(from, direction, Axis(), WorldRadius());
}

COMPONENT(CapsuleBody) {
    it.Has("radius", &CapsuleBody::radius);
    it.Has("height", &CapsuleBody::height);
    it.Has("center", &CapsuleBody::center);
}

}  // namespace engine
