#pragma once

#include <optional>

#include "engine/core/Component.h"
#include "engine/physics/Distances.h"

namespace engine {

// A solid thing that triggers and casts meet. It is moved by moving its node, and scaled with it. A
// kind of its own answers the two questions below.
class Body : public Component {
 public:
    // Whether a ball of this radius touches it anywhere on its way.
    virtual bool IsTouched(const Segment& way, float radius) const = 0;
    // How far a ray goes until it meets the surface; none when it misses it or begins inside.
    virtual std::optional<float> HitBy(const Vec3& from, const Vec3& direction) const = 0;

    void OnCreate() final;
};

}  // namespace engine
