#include "battle/particles/Particle_FireRain_Son.h"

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
    Host().SetPosition(Host().Position() + Host().Forward() * particleFlightSpeed * seconds);
    if (Host().Position().y > 0) return;
    Land();
    Host().Destroy();
}

void Particle_FireRain_Son::Land() {
    std::istringstream names(landingEffects);
    for (std::string name; names >> name;) Fight().flights.CreateFrom(name, *this);
    if (pff) pff->DealDamage();
}

}  // namespace battle
