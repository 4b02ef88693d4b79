#pragma once

#include <vector>

#include "engine/draw/Visual.h"

namespace engine {

// A filled outline, seen from both sides: triangles from its first point to all others.
class Fan final : public Visual {
 public:
    std::vector<Vec3> points;  // local to its node
    Color color;

    void Paint(Painting& painting) override;
};

}  // namespace engine
