/*
 * Brings one piece of a rain down along its facing until it reaches the ground, where it shows its
 * landing effects, tells its Father and is destroyed. With a speed of 0 or less it lands once in
 * Start, and Move then leaves it alone.
 */
#include "battle/particles/Particle_FireRain_Son.h"

#include <algorithm>
#include <sstream>

#include "battle/FightManager.h"
#include "battle/particles/Particle_FireRain_Father.h"

namespace battle {

COMPONENT(Particle_FireRain_Son) {
    it.Inherits<ParticleBase>();
    it.Has("particleFlightSpeed", &Particle_FireRain_Son::particleFlightSpeed);
    it.Has("landingEffects", &Particle_FireRain_Son::landingEffects);
}

void Particle_FireRain_Son::Start() {
    if (particleFlightSpeed <= 0) Land();
}

void Particle_FireRain_Son::Move(float seconds) {
    if (particleFlightSpeed <= 0) return;
    auto place = Host().Position() + Host().Forward() * particleFlightSpeed * seconds;
    const bool isOnGround = place.y <= 0;
    // A step may end below the ground: from height 0.5, a drop of 0.8 gives -0.3. The effects are
    // made from this place, so it is lifted to 0 before Land.
    place.y = std::max(place.y, 0.f);
    Host().SetPosition(place);
    if (!isOnGround) return;
    Land();
    Host().Destroy();
}

void Particle_FireRain_Son::Land() {
    std::istringstream names(landingEffects);
    for (std::string name; names >> name;) Fight().flights.CreateFrom(name, *this);
    if (pff) pff->DealDamage();
}

}  // namespace battle
