#pragma once

#include "engine/core/Component.h"

namespace engine {

// Something upright that stands in the way: agents walk around it. It stands where its node stands.
class Obstacle final : public Component {
 public:
    float radius = 0.5f, height = 2;  // with radius 0 it is in nobody's way
    Vec3 center{0};

    void OnEnable() override;
    void OnDisable() override;
};

}  // namespace engine
