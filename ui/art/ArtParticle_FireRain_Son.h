#pragma once

#include "ui/art/ArtFlight.h"

namespace ui {

// A drop that falls until it touches its target, and leaves something on the ground there.
class ArtParticle_FireRain_Son final : public ArtFlight {
 public:
    std::string fireRainExplosion;
    float destroyDelayAfterCollision = 0;
    std::string lingeringEffect;
    float lingeringEffectLifetime = 2;

    void OnStart() override;

 private:
    void Explode() override;
};

}  // namespace ui
