#pragma once

#include <vector>

#include "engine/physics/Body.h"

namespace engine {

// The triangles of the surfaces on the same node; hollow, and solid from both sides.
class MeshBody final : public Body {
 public:
    bool IsTouched(const Segment& way, float radius) const override;
    std::optional<float> HitBy(const Vec3& from, const Vec3& direction) const override;

    // Reads the surface again: call it when that has changed.
    void Refresh() { _isKnown = false; }

 private:
    struct Face {
        Triangle triangle;
        Vec3 low, high;  // the box around it
    };
    const std::vector<Face>& Faces() const;

    mutable std::vector<Face> _faces;  // in the world
    mutable Vec3 _low{0}, _high{0};
    mutable bool _isKnown = false;
    mutable uint32_t _placeVersion = 0;
};

}  // namespace engine
