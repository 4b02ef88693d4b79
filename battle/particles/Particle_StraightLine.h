#pragma once

#include <memory>
#include <string>

#include "battle/particles/ParticleBase.h"

namespace battle {

// Flies where its target stood when it was thrown, and can touch nobody else: who has moved on
// isn't struck.
class Particle_StraightLine final : public ParticleBase {
 public:
    float flightSpeed = 10, radius = 0.25f;
    std::string muzzleEffects;          // shown as it is thrown, with blanks between them
    std::string straightLineExplosion;  // shown at its target

    // Shared by all shots of a volley, of which only the first to land acts.
    std::shared_ptr<bool> hasTakenEffect = std::make_shared<bool>(false);

 private:
    void Start() override;
    void Move(float seconds) override;
    void OnCollision();
};

}  // namespace battle
