/*
 * Answers touches and rays for a turned box by turning the question instead: segments are brought
 * into the box's own frame, where it lies around the origin along the axes. It also gives its
 * twelve triangles as ground.
 */
#include "engine/physics/BoxBody.h"

#include <glm/ext/quaternion_common.hpp>

namespace engine {

// As seen from the middle of the box, along its sides.
Segment BoxBody::ToBox(const Segment& segment) const {
    Vec3 middle = Host().PointToWorld(center);
    // For a unit rotation the conjugate is the inverse. The scale isn't undone, so lengths stay
    // those of the world and Reach carries the scale.
    Quat back = glm::conjugate(Host().Rotation());
    return {back * (segment.from - middle), back * (segment.to - middle)};
}

bool BoxBody::IsTouched(const Segment& way, float ball) const {
    return SquaredDistance(ToBox(way), Reach()) <= ball * ball;
}

std::optional<float> BoxBody::HitBy(const Vec3& from, const Vec3& direction) const {
    // The direction goes along as a second point and keeps its length 1, so the distance found
    // holds in the world too.
    Segment ray = ToBox({from, from + direction});
    return RayToBox(ray.from, ray.to - ray.from, Reach());
}

std::vector<Vec3> BoxBody::Corners() const {
    std::vector<Vec3> corners;
    for (int axis = 0; axis < 3; ++axis)
        for (float side : {-0.5f, 0.5f}) {
            auto corner = [&](float u, float v) {
                Vec3 place;
                place[axis] = side;
                place[(axis + 1) % 3] = u;
                place[(axis + 2) % 3] = v;
                corners.push_back(center + place * size);
            };
            for (float half : {-0.5f, 0.5f}) {  // two triangles of the same diagonal
                // The third corner is (-0.5, 0.5) first and (0.5, -0.5) then, so the two wind in
                // opposite ways.
                corner(-0.5f, -0.5f);
                corner(0.5f, 0.5f);
                corner(half, -half);
            }
        }
    return corners;
}

COMPONENT(BoxBody) {
    it.Has("size", &BoxBody::size);
    it.Has("center", &BoxBody::center);
}

}  // namespace engine
