/*
 * Measures squared distances between segments, triangles and boxes, and how far rays go until they
 * meet a surface. The harder shapes are put together from simpler ones: a triangle from its edges,
 * its inside and a ray, a capsule from two balls and a tube. Distances stay squared to save roots,
 * so callers compare them with a squared radius.
 */
#include "engine/physics/Distances.h"

#include <algorithm>
#include <cmath>
#include <glm/common.hpp>
#include <glm/geometric.hpp>
#include <limits>

namespace engine {
namespace {

float Squared(const Vec3& v) {
    return glm::dot(v, v);
}

// Gives 0 for a whole of 0, which covers segments without length and parallel ones without
// dividing by zero.
float Portion(float part, float whole) {
    return whole > 0 ? std::clamp(part / whole, 0.f, 1.f) : 0;
}

// The point's distance to the triangle if it lies straight above or below it.
std::optional<float> SquaredHeight(const Vec3& point, const Triangle& t) {
    Vec3 normal = glm::cross(t.b - t.a, t.c - t.a);
    float area = Squared(normal);
    if (area <= 0) return {};
    // The point has to lie on the inner side of all three edges; on an edge counts as inside.
    for (auto [from, to] : {std::pair(t.a, t.b), std::pair(t.b, t.c), std::pair(t.c, t.a)})
        if (glm::dot(glm::cross(to - from, point - from), normal) < 0) return {};
    float height = glm::dot(point - t.a, normal);
    // The normal isn't of length 1, so the height is too large by its length; dividing the square
    // by the normal's squared length makes up for it.
    return height * height / area;
}

std::optional<float> RayToBall(const Vec3& from, const Vec3& direction, const Vec3& center,
                               float radius) {
    Vec3 away = from - center;
    float half = glm::dot(away, direction);
    // What stands under the root when distance² + 2 * half * distance + away² - radius² = 0 is
    // solved, which needs a direction of length 1. Below 0 the line misses the ball.
    float root = half * half - Squared(away) + radius * radius;
    if (root < 0) return {};
    float distance = -half - std::sqrt(root);
    // Below 0 the ball lies behind, or the ray begins inside.
    return distance >= 0 ? std::optional(distance) : std::nullopt;
}

}  // namespace

float SquaredDistance(const Segment& one, const Segment& other) {
    Vec3 way1 = one.to - one.from, way2 = other.to - other.from, between = one.from - other.from;
    float length1 = Squared(way1), length2 = Squared(way2), along = glm::dot(way1, way2);
    float start1 = glm::dot(way1, between), start2 = glm::dot(way2, between);

    float cross = length1 * length2 - along * along;
    // The nearest points of the endless lines, cut to the first segment; parallel ones begin at 0.
    // Cutting one place moves the best place on the other, so at2 is found for at1 and then at1
    // again for at2. For (0, 0, 0) to (10, 0, 0) and (12, 1, 0) to (12, 5, 0), at1 is 1.2, cut to
    // 1, and at2 is -0.25, cut to 0, which leaves 2² + 1² = 5.
    float at1 = Portion(along * start2 - start1 * length2, cross);
    float at2 = Portion(along * at1 + start2, length2);
    at1 = Portion(along * at2 - start1, length1);
    return Squared(between + way1 * at1 - way2 * at2);
}

float SquaredDistance(const Segment& segment, const Triangle& t) {
    Vec3 way = segment.to - segment.from;
    float length = glm::length(way);
    // A segment that goes through the triangle is at distance 0, which neither its ends nor the
    // edges would show. One without length has no direction to test.
    if (length > 0) {
        auto hit = RayToTriangle(segment.from, way / length, t);
        if (hit && *hit <= length) return 0;
    }
    // Without a crossing the nearest place is on an edge, or an end of the segment lies over the
    // inside.
    float nearest = std::min({SquaredDistance(segment, Segment{t.a, t.b}),
                              SquaredDistance(segment, Segment{t.b, t.c}),
                              SquaredDistance(segment, Segment{t.c, t.a})});
    for (auto& end : {segment.from, segment.to})
        if (auto height = SquaredHeight(end, t)) nearest = std::min(nearest, *height);
    return nearest;
}

// Along the segment the distance to a box falls and then grows, so cutting off thirds finds its
// lowest point.
float SquaredDistance(const Segment& segment, const Vec3& boxReach) {
    auto at = [&](float part) {
        Vec3 point = glm::mix(segment.from, segment.to, part);
        // Clamping gives the nearest point of the box, or the point itself when it is inside, so
        // the distance there is 0.
        return Squared(point - glm::clamp(point, -boxReach, boxReach));
    };
    float low = 0, high = 1;
    // Each round keeps two thirds, so about 35 are enough to get below 1e-6.
    for (int i = 0; i < 40 && high - low > 1e-6f; ++i) {
        float third = (high - low) / 3;
        if (at(low + third) < at(high - third))
            high -= third;
        else
            low += third;
    }
    // The search only comes close to the ends, so these are measured themselves.
    return std::min({at(0), at((low + high) / 2), at(1)});
}

std::optional<float> RayToCapsule(const Vec3& from, const Vec3& direction, const Segment& axis,
                                  float radius) {
    // From inside the tube a ray could still meet the front of an end ball, which is no outer
    // surface; so this is settled first.
    if (SquaredDistance(Segment{from, from}, axis) < radius * radius) return {};
    std::optional<float> nearest;
    auto take = [&](std::optional<float> hit) {
        if (hit && (!nearest || *hit < *nearest)) nearest = hit;
    };
    take(RayToBall(from, direction, axis.from, radius));
    take(RayToBall(from, direction, axis.to, radius));

    // The tube between both balls: what of the ray runs across the axis meets a circle.
    Vec3 way = axis.to - axis.from, away = from - axis.from;
    float length = Squared(way);
    // Both ends are the same ball then, and the divisions below would be by zero.
    if (length <= 0) return nearest;
    // Takes away the part along the axis. What is left is shorter than 1, so its squared length
    // has to stay in the equation as speed.
    Vec3 across = direction - way * (glm::dot(direction, way) / length);
    Vec3 start = away - way * (glm::dot(away, way) / length);
    float speed = Squared(across), half = glm::dot(start, across);
    float root = half * half - speed * (Squared(start) - radius * radius);
    // A ray along the axis can only meet the end balls; with a negative root it passes the tube.
    if (speed <= 1e-12f || root < 0) return nearest;
    float distance = (-half - std::sqrt(root)) / speed;
    // Where along the axis the tube is met, from 0 to 1. Beyond that the tube has ended and the
    // balls decide.
    float height = glm::dot(away + direction * distance, way) / length;
    if (distance >= 0 && height >= 0 && height <= 1) take(distance);
    return nearest;
}

std::optional<float> RayToBox(const Vec3& from, const Vec3& direction, const Vec3& boxReach) {
    // The ray is inside the box while it is between all three pairs of sides: from the last entry
    // to the first exit. From (-5, 0, 0) along x with a reach of 1 it enters at 4 and leaves at 6.
    float enter = -std::numeric_limits<float>::infinity(), leave = -enter;
    for (int i = 0; i < 3; ++i) {
        // Parallel to these sides it never crosses them: it is between them all the way or not at
        // all.
        if (direction[i] == 0) {
            if (std::abs(from[i]) > boxReach[i]) return {};
            continue;
        }
        float one = (-boxReach[i] - from[i]) / direction[i];
        float other = (boxReach[i] - from[i]) / direction[i];
        enter = std::max(enter, std::min(one, other));
        leave = std::min(leave, std::max(one, other));
    }
    // A negative entry means that the ray begins inside or the box is behind it.
    return enter >= 0 && enter <= leave ? std::optional(enter) : std::nullopt;
}

std::optional<float> RayToTriangle(const Vec3& from, const Vec3& direction, const Triangle& t) {
    Vec3 side1 = t.b - t.a, side2 = t.c - t.a;
    Vec3 normal = glm::cross(direction, side2);
    float volume = glm::dot(side1, normal);
    // The ray runs along the plane, or the triangle has no area. The sign is ignored, so both
    // sides can be hit.
    if (std::abs(volume) < 1e-12f) return {};
    Vec3 away = from - t.a, turned = glm::cross(away, side1);
    // The shares of both sides at the point that is met; it is inside when neither is negative and
    // their sum is at most 1.
    float u = glm::dot(away, normal) / volume, v = glm::dot(direction, turned) / volume;
    float distance = glm::dot(side2, turned) / volume;
    bool isHit = u >= 0 && v >= 0 && u + v <= 1 && distance >= 0;
    return isHit ? std::optional(distance) : std::nullopt;
}

}  // namespace engine
