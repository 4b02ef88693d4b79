/*
 * Enters visuals in the engine's list while they are enabled, and lends each a shared material
 * until it asks for its own.
 */
#include "engine/draw/Visual.h"

#include "engine/draw/Visuals.h"

namespace engine {

void Visual::SetMaterial(MaterialRef material) {
    _material = std::move(material);
    _ownsMaterial = false;
}

Material& Visual::OwnMaterial() {
    // Copies once for each SetMaterial, which clears the flag; later calls change that same copy.
    if (!_ownsMaterial) _material = _material ? _material->Copy() : Material::New("Plain");
    _ownsMaterial = true;
    return *_material;
}

void Visual::OnEnable() {
    Engine::Current().Use<Visuals>().Add(this);
}
void Visual::OnDisable() {
    Engine::Current().Use<Visuals>().Remove(this);
}

COMPONENT(Visual) {
    it.Has("material", &Visual::SetLook);
    it.Has("ahead", &Visual::SetAhead);
}

}  // namespace engine
