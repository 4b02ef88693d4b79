/*
 * Tests against the world triangles of the node's surfaces, which are kept until the node's place
 * changes or Refresh is called. Touches are sorted out by boxes, first around the whole and then
 * around each face, before the exact distance is measured; rays try each face and keep the nearest
 * hit.
 */
#include "engine/physics/MeshBody.h"

#include <limits>

#include "engine/core/Surface.h"

namespace engine {
namespace {

// Boxes that just touch count as meeting, so nothing at the border is lost.
bool Meet(const Vec3& low, const Vec3& high, const Vec3& otherLow, const Vec3& otherHigh) {
    for (int i = 0; i < 3; ++i)
        if (low[i] > otherHigh[i] || high[i] < otherLow[i]) return false;
    return true;
}

}  // namespace

const std::vector<MeshBody::Face>& MeshBody::Faces() const {
    if (_isKnown && _placeVersion == Host().PlaceVersion()) return _faces;
    _isKnown = true;
    _placeVersion = Host().PlaceVersion();

    _faces.clear();
    // Starts inside out, so that the first face sets both. Without faces it stays so and meets no
    // box.
    _low = Vec3(std::numeric_limits<float>::max());
    _high = -_low;
    auto corners = WorldCorners(Host());
    for (size_t i = 0; i + 2 < corners.size(); i += 3) {
        Triangle t{corners[i], corners[i + 1], corners[i + 2]};
        Vec3 low = glm::min(t.a, glm::min(t.b, t.c)), high = glm::max(t.a, glm::max(t.b, t.c));
        _faces.push_back({t, low, high});
        _low = glm::min(_low, low);
        _high = glm::max(_high, high);
    }
    return _faces;
}

bool MeshBody::IsTouched(const Segment& way, float ball) const {
    // Has to come before _low and _high are read, since it brings them up to date.
    auto& faces = Faces();
    // Grown by the ball on all sides, so that no face within its radius is sorted out.
    Vec3 low = glm::min(way.from, way.to) - ball, high = glm::max(way.from, way.to) + ball;
    if (!Meet(low, high, _low, _high)) return false;
    for (auto& face : faces)
        if (Meet(low, high, face.low, face.high) &&
            SquaredDistance(way, face.triangle) <= ball * ball)
            return true;
    return false;
}

std::optional<float> MeshBody::HitBy(const Vec3& from, const Vec3& direction) const {
    std::optional<float> nearest;
    for (auto& face : Faces()) {
        auto hit = RayToTriangle(from, direction, face.triangle);
        if (hit && (!nearest || *hit < *nearest)) nearest = hit;
    }
    return nearest;
}

COMPONENT(MeshBody) {}

}  // namespace engine
