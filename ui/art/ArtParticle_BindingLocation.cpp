/*
 * Keeps an effect at a bind point of its caster and strikes the hit dummy once, at its start. The
 * strike pops a number and, where a template is named, shows a hit effect at a point of the dummy.
 */
#include "ui/art/ArtParticle_BindingLocation.h"

#include "battle/particles/ParticleBase.h"
#include "ui/art/ArtController.h"

namespace ui {

using namespace engine;

COMPONENT(ArtParticle_BindingLocation) {
    it.Inherits<ArtParticle_Base>();
    it.Has("casterBindPoint", &ArtParticle_BindingLocation::SetCasterBindPoint,
           battle::BindPointNames());
    it.Has("castTargetHitParticle", &ArtParticle_BindingLocation::castTargetHitParticle);
    it.Has("castTargetBindPoint", &ArtParticle_BindingLocation::SetCastTargetBindPoint,
           battle::BindPointNames());
    it.Has("castTargetHitParticleLifetime",
           &ArtParticle_BindingLocation::castTargetHitParticleLifetime);
    it.Has("secondStageParticle", &ArtParticle_BindingLocation::secondStageParticle);
}

void ArtParticle_BindingLocation::OnStart() {
    ArtParticle_Base::OnStart();
    if (caster) PutAt(Host(), *caster, casterBindPoint);
    const auto struck = ac ? ac->hitDummy.get() : nullptr;
    if (!struck) return;
    PopNumber(struck);
    // The number has popped by now, so an empty name or a missing chest costs only the hit effect.
    if (castTargetHitParticle.empty() || !HasChest(*struck)) return;
    const auto hit = Show(castTargetHitParticle, struck->body.Position(), {1, 0, 0, 0},
                          castTargetHitParticleLifetime);
    // If the dummy lacks this point, the effect stays at its body's position.
    if (hit) PutAt(*hit, *struck, castTargetBindPoint);
}

void ArtParticle_BindingLocation::OnUpdate() {
    ArtParticle_Base::OnUpdate();
    // The bind point can move with the caster, so the place is taken anew on each update.
    if (caster) PutAt(Host(), *caster, casterBindPoint);
}

}  // namespace ui
