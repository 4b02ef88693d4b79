#pragma once

#include <memory>
#include <vector>

#include "engine/draw/Mesh.h"
#include "engine/gl/Geometry.h"

namespace engine {

// Meshes on the graphics card: uploaded before their first use, freed after their last owner.
class MeshStore {
 public:
    MeshStore() = default;
    ~MeshStore();
    MeshStore(const MeshStore&) = delete;

    const Geometry& Of(const std::shared_ptr<const Mesh>& mesh);
    // Once a frame.
    void FreeUnused();

 private:
    struct Entry {
        std::weak_ptr<const Mesh> mesh;
        std::unique_ptr<Geometry> geometry;
    };
    std::vector<Entry> _entries;
};

}  // namespace engine
