#pragma once

#include <vector>

#include "engine/draw/Visual.h"

namespace engine {

// A line through points of the world, wherever its node is. It faces the camera.
class Line final : public Visual {
 public:
    std::vector<Vec3> points;
    float width = 0.1f;
    Color color;

    void Paint(Painting& painting) override;
};

}  // namespace engine
