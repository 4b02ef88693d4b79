/*
 * Finds a polygon's facing and cuts it into triangles by clipping ears: corners whose triangle
 * holds no other point. The facing decides which axis to drop, the cutting happens in the two that
 * are left, and the resulting indices refer to the original points.
 */
#include "engine/draw/Facets.h"

#include <cmath>
#include <glm/geometric.hpp>

namespace engine {
namespace {

// Twice the triangle's signed area: positive if a, b, c go around counter-clockwise, 0 if they lie
// on a line.
float Turn(Vec2 a, Vec2 b, Vec2 c) {
    return (b.x - a.x) * (c.y - a.y) - (b.y - a.y) * (c.x - a.x);
}

bool IsInside(Vec2 point, Vec2 a, Vec2 b, Vec2 c) {
    return Turn(a, b, point) >= 0 && Turn(b, c, point) >= 0 && Turn(c, a, point) >= 0;
}

// The polygon seen so that it goes around counter-clockwise.
std::vector<Vec2> Flatten(const std::vector<Vec3>& polygon) {
    Vec3 facing = FacingOf(polygon), size = glm::abs(facing);
    // Dropping the axis that the polygon faces most keeps its flat image from shrinking to a line.
    int drop = size.x > size.y ? (size.x > size.z ? 0 : 2) : (size.y > size.z ? 1 : 2);
    int first = (drop + 1) % 3, second = (drop + 2) % 3;
    // Seen from behind, the order would be reversed; swapping the axes turns it back.
    if (facing[drop] < 0) std::swap(first, second);
    std::vector<Vec2> flat;
    for (auto& point : polygon) flat.push_back({point[first], point[second]});
    return flat;
}

bool IsEar(const std::vector<Vec2>& points, const std::vector<uint32_t>& rest, size_t at) {
    size_t count = rest.size();
    uint32_t a = rest[(at + count - 1) % count], b = rest[at], c = rest[(at + 1) % count];
    if (Turn(points[a], points[b], points[c]) <= 0) return false;
    for (uint32_t other : rest) {
        // Compared by place, not index, so that points lying on a corner don't block the ear.
        bool isCorner =
            points[other] == points[a] || points[other] == points[b] || points[other] == points[c];
        if (!isCorner && IsInside(points[other], points[a], points[b], points[c])) return false;
    }
    return true;
}

}  // namespace

Vec3 FacingOf(const std::vector<Vec3>& polygon) {
    // The cross products add up to twice the area along the facing. Without an area it is 0, and
    // up is returned.
    Vec3 sum(0);
    for (size_t i = 0; i < polygon.size(); ++i)
        sum += glm::cross(polygon[i], polygon[(i + 1) % polygon.size()]);
    float length = glm::length(sum);
    return length > 0 ? sum / length : Vec3(0, 1, 0);
}

std::vector<uint32_t> CutIntoTriangles(const std::vector<Vec3>& polygon) {
    std::vector<Vec2> points = Flatten(polygon);
    std::vector<uint32_t> rest, triangles;
    for (uint32_t i = 0; i < polygon.size(); ++i) rest.push_back(i);
    // Each round takes away one corner, so 5 points give 3 triangles, and fewer than 3 give none.
    while (rest.size() >= 3) {
        size_t ear = 0;
        while (ear < rest.size() && !IsEar(points, rest, ear)) ++ear;
        if (ear == rest.size()) ear = 0;  // crosses itself: cut on somehow
        size_t count = rest.size();
        // Adding the count first keeps the corner before 0 from going below zero.
        for (size_t corner : {ear + count - 1, ear, ear + 1})
            triangles.push_back(rest[corner % count]);
        rest.erase(rest.begin() + static_cast<std::ptrdiff_t>(ear));
    }
    return triangles;
}

}  // namespace engine
