/*
 * Uploads a mesh when it is first asked for and finds it again by the handle written into the
 * mesh: its slot in the list plus 1, with 0 for not uploaded. Slots are emptied and reused but not
 * removed, so the handles of other meshes stay right.
 */
#include "engine/gl/MeshStore.h"

#include <algorithm>

namespace engine {

MeshStore::~MeshStore() {
    // Meshes that outlive the store forget their slot, else the next store would take the old
    // handle for its own.
    for (auto& entry : _entries)
        if (auto mesh = entry.mesh.lock()) mesh->handle = 0;
}

const Geometry& MeshStore::Of(const std::shared_ptr<const Mesh>& mesh) {
    if (!mesh->handle) {
        auto geometry = std::make_unique<Geometry>(
            sizeof(Mesh::Corner), std::initializer_list<Geometry::Part>{
                                      {0, 3, GL_FLOAT, offsetof(Mesh::Corner, place)},
                                      {2, 4, GL_UNSIGNED_BYTE, offsetof(Mesh::Corner, color)}});
        // Later facets cover earlier ones: see Renderer::DrawFacets.
        const std::vector<Mesh::Corner> corners(mesh->corners.rbegin(), mesh->corners.rend());
        geometry->Fill(corners.data(), corners.size(), nullptr, 0, GL_STATIC_DRAW);
        auto free = std::find_if(_entries.begin(), _entries.end(),
                                 [](const Entry& entry) { return !entry.geometry; });
        // Without an empty slot one is added at the end; emplace answers a valid place even if the
        // list moved.
        if (free == _entries.end()) free = _entries.emplace(free);
        *free = {mesh, std::move(geometry)};
        mesh->handle = static_cast<uint32_t>(free - _entries.begin()) + 1;
    }
    return *_entries[mesh->handle - 1].geometry;
}

void MeshStore::FreeUnused() {
    for (auto& entry : _entries)
        if (entry.geometry && entry.mesh.expired()) entry.geometry.reset();
}

}  // namespace engine
