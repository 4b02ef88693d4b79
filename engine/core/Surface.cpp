/*
 * Gathers the corners of a node's surfaces, component by component, and turns them from node units
 * into world points.
 */
#include "engine/core/Surface.h"

namespace engine {

std::vector<Vec3> WorldCorners(const Node& node) {
    std::vector<Vec3> corners;
    for (auto& component : node.Components())
        if (auto surface = dynamic_cast<const Surface*>(component.get()))
            for (auto& corner : surface->Corners()) corners.push_back(node.PointToWorld(corner));
    return corners;
}

}  // namespace engine
