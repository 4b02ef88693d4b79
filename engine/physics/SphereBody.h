/*
 * A ball given in the node's own space; its radius and center are scaled and placed anew at each
 * query.
 */
#pragma once

#include "engine/physics/Body.h"

namespace engine {

class SphereBody final : public Body {
 public:
    float radius = 0.5f;
    Vec3 center{0};

    bool IsTouched(const Segment& way, float radius) const override;
    std::optional<float> HitBy(const Vec3& from, const Vec3& direction) const override;

 private:
    Segment Center() const;
    float WorldRadius() const;
};

}  // namespace engine
