/*
 * Appears beside its caster, turned to the target's centre, and shows an explosion over the target
 * after a short delay.
 */
#include "ui/art/ArtParticle_SimpleShow.h"

namespace ui {

using namespace engine;

COMPONENT(ArtParticle_SimpleShow) {
    it.Inherits<ArtParticle_Base>();
    it.Has("simpleShowExplosion", &ArtParticle_SimpleShow::simpleShowExplosion);
    it.Has("explosionHeightOffset", &ArtParticle_SimpleShow::explosionHeightOffset);
    it.Has("simpleShowExplosionDelay", &ArtParticle_SimpleShow::simpleShowExplosionDelay);
    it.Has("simpleShowExplosionLifetime", &ArtParticle_SimpleShow::simpleShowExplosionLifetime);
}

void ArtParticle_SimpleShow::OnStart() {
    ArtParticle_Base::OnStart();
    if (caster) Host().SetPosition(Beside(caster->body.Model(), spawnOffset));
    // Comes after the placing, since the direction depends on where the node stands.
    if (castTarget) LookAt(Host(), castTarget->body.PointOf(battle::BindPoint::CenterPoint));
    After(simpleShowExplosionDelay, [this] {
        if (!castTarget) return;
        // The target's position is read when the delay ends, so the explosion appears where the
        // unit is then. By default it is 1 above that position.
        Show(simpleShowExplosion, castTarget->body.Position() + Vec3(0, explosionHeightOffset, 0),
             {1, 0, 0, 0}, simpleShowExplosionLifetime);
    });
}

}  // namespace ui
