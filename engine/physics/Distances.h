#pragma once

#include <optional>

#include "engine/core/Math.h"

namespace engine {

struct Segment {
    Vec3 from, to;
};

struct Triangle {
    Vec3 a, b, c;
};

// ---- the shortest way between two things, squared
float SquaredDistance(const Segment& one, const Segment& other);
float SquaredDistance(const Segment& segment, const Triangle& triangle);
// A box around the origin that reaches so far on each axis.
float SquaredDistance(const Segment& segment, const Vec3& boxReach);

// ---- how far a ray goes until it meets the surface; none when it misses it or begins inside. The
// direction has the length 1.
std::optional<float> RayToCapsule(const Vec3& from, const Vec3& direction, const Segment& axis,
                                  float radius);
std::optional<float> RayToBox(const Vec3& from, const Vec3& direction, const Vec3& boxReach);
std::optional<float> RayToTriangle(const Vec3& from, const Vec3& direction,
                                   const Triangle& triangle);

}  // namespace engine
