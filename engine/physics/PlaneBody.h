#pragma once

#include "engine/physics/Body.h"

namespace engine {

// Endless ground: everything on the lower side of the node's own level is solid.
class PlaneBody final : public Body {
 public:
    bool IsTouched(const Segment& way, float radius) const override;
    std::optional<float> HitBy(const Vec3& from, const Vec3& direction) const override;

 private:
    float Height(const Vec3& point) const;
};

}  // namespace engine
