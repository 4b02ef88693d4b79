/*
 * Starts a trail as a drop begins, and on landing pops a number, shows an explosion and leaves a
 * lingering effect below it.
 */
#include "ui/art/ArtParticle_FireRain_Son.h"

namespace ui {

using namespace engine;

COMPONENT(ArtParticle_FireRain_Son) {
    it.Inherits<ArtFlight>();
    it.Has("fireRainExplosion", &ArtParticle_FireRain_Son::fireRainExplosion);
    it.Has("destroyDelayAfterCollision", &ArtParticle_FireRain_Son::destroyDelayAfterCollision);
    it.Has("lingeringEffect", &ArtParticle_FireRain_Son::lingeringEffect);
    it.Has("lingeringEffectLifetime", &ArtParticle_FireRain_Son::lingeringEffectLifetime);
}

void ArtParticle_FireRain_Son::OnStart() {
    ArtFlight::OnStart();
    StartTrail();
}

void ArtParticle_FireRain_Son::Explode() {
    const Vec3 place = Host().Position();
    hasCollided = true;
    PopNumber(castTarget);
    // The explosion lasts for autoDestroyDelay, 5 seconds by default.
    Show(fireRainExplosion, place, {1, 0, 0, 0}, autoDestroyDelay);
    EndTrail();
    if (castTarget)
        Show(lingeringEffect, {place.x, castTarget->body.Position().y, place.z}, {1, 0, 0, 0},
             lingeringEffectLifetime);
    Host().Destroy(destroyDelayAfterCollision);
}

}  // namespace ui
