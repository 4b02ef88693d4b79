#pragma once

#include <vector>

#include "engine/core/Node.h"

namespace engine {

// What components implement that have triangles in the scene: things bump into them and walk on
// them.
class Surface {
 public:
    virtual ~Surface() = default;
    // Three corners for each triangle, in the node's own units.
    virtual std::vector<Vec3> Corners() const = 0;
};

// The triangles of all surfaces on this node, in the world.
std::vector<Vec3> WorldCorners(const Node& node);

}  // namespace engine
