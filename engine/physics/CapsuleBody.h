#pragma once

#include "engine/physics/Body.h"

namespace engine {

// An upright capsule: the body of whoever walks. The height counts both round ends.
class CapsuleBody final : public Body {
 public:
    float radius = 0.5f, height = 2;
    Vec3 center{0};

    bool IsTouched(const Segment& way, float radius) const override;
    std::optional<float> HitBy(const Vec3& from, const Vec3& direction) const override;

 private:
    Segment Axis() const;
    float WorldRadius() const;
};

}  // namespace engine
