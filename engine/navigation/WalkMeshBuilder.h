#pragma once

#include "engine/navigation/WalkMesh.h"

namespace engine {

// The polygons as the library stores them. Empty when nothing can be walked on.
struct WalkData {
    unsigned char* bytes = nullptr;  // freed by the mesh that takes them
    int size = 0;
};
WalkData BuildWalkData(const std::vector<Vec3>& corners, const WalkMesh::Walker& walker);

}  // namespace engine
