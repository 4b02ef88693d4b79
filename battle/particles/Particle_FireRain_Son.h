#pragma once

#include <string>

#include "battle/particles/ParticleBase.h"

namespace battle {

class Particle_FireRain_Father;

// One of those that a rain lets go: it falls to the ground, or shows up there at once.
class Particle_FireRain_Son final : public ParticleBase {
 public:
    float particleFlightSpeed = 10;             // 0: it shows up
    std::string landingEffects;                 // with blanks between them
    engine::Ref<Particle_FireRain_Father> pff;  // told when it lands; that of the first one only

 private:
    void Start() override;
    void Move(float seconds) override;
    void Land();
};

}  // namespace battle
