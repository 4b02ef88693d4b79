#include "engine/draw/Changes.h"

#include <algorithm>
#include <utility>

namespace engine {
namespace {

// The materials and textures of what is shown: they may change while the lists stay as they are.
struct Surfaces {
    uint32_t newest = 0;  // version of a material
    bool move = false;

    void Add(const MaterialRef& material) {
        if (!material) return;
        newest = std::max(newest, material->Version());
        move |= material->Moves();
    }
    void Add(const std::vector<DrawList::Command>& commands) {
        for (auto& command : commands) {
            Add(command.material);
            // The graphics card has older pixels. What it doesn't have at all is out of sight.
            move |= command.texture && command.texture->handle && command.texture->isDirty;
        }
    }
    void Add(const Painting& painting) {
        newest = std::max(newest, Material::GlobalVersion());  // darkness
        Add(painting.flats);
        for (auto solids : {&painting.ground, &painting.solids})
            for (auto& solid : *solids) Add(solid.material);
    }
};

}  // namespace

bool Changes::Find(const std::vector<Camera*>& cameras, const DrawList& interface,
                   uint32_t version) {
    Surfaces surfaces;
    surfaces.Add(interface.commands);
    std::vector<Seen> seen;
    bool isStill = std::exchange(_isKnown, true) && _interface == version;
    for (auto camera : cameras) {
        seen.push_back({camera, camera->Target(), camera->Background()});
        surfaces.Add(camera->Painted());
        isStill = isStill && camera->IsStill();
    }
    isStill = isStill && !surfaces.move && _materials == surfaces.newest && _cameras == seen;
    _cameras = std::move(seen);
    _interface = version;
    _materials = surfaces.newest;
    return !isStill;
}

}  // namespace engine
