#pragma once

#include "engine/core/Surface.h"
#include "engine/physics/Body.h"

namespace engine {

// A box that turns with its node. One can walk on it.
class BoxBody final : public Body, public Surface {
 public:
    Vec3 size{1}, center{0};

    bool IsTouched(const Segment& way, float radius) const override;
    std::optional<float> HitBy(const Vec3& from, const Vec3& direction) const override;
    std::vector<Vec3> Corners() const override;

 private:
    Vec3 Reach() const { return size * glm::abs(Host().WorldScale()) / 2.f; }
    Segment ToBox(const Segment& segment) const;
};

}  // namespace engine
