/*
 * Waits for a set delay after its start, then shows an explosion template at its own position.
 */
#include "ui/art/ArtPartcle_BL_FireRain_Son.h"

namespace ui {

COMPONENT(ArtPartcle_BL_FireRain_Son) {
    it.Inherits<ArtParticle_Base>();
    it.Has("bindPointExplosion", &ArtPartcle_BL_FireRain_Son::bindPointExplosion);
    it.Has("bindPointExplosionDelay", &ArtPartcle_BL_FireRain_Son::bindPointExplosionDelay);
    it.Has("bindPointExplosionLifetime", &ArtPartcle_BL_FireRain_Son::bindPointExplosionLifetime);
}

void ArtPartcle_BL_FireRain_Son::OnStart() {
    ArtParticle_Base::OnStart();
    // The position is read as the delay ends. The explosion belongs to the scene, so it outlives
    // this node.
    After(bindPointExplosionDelay, [this] {
        Show(bindPointExplosion, Host().Position(), {1, 0, 0, 0}, bindPointExplosionLifetime);
    });
}

}  // namespace ui
