#pragma once

#include <vector>

#include "ui/art/ArtParticle_Base.h"

namespace ui {

// Hangs over a unit and lets drops fall around it, which end with it.
class ArtParticle_FireRain_Father final : public ArtParticle_Base {
 public:
    std::string fireRainDrop;
    float radius = 5;
    float childParticleCount = 100;
    float minSpawnTime = 0, maxSpawnTime = 2;
    float tiltAngle = 0;
    std::string muzzleEffects;  // see ShowMuzzles

    void OnStart() override;
    void OnUpdate() override;

 private:
    struct FireRain_Son {
        float spawnTime;
        engine::Vec2 spawnOffset;
    };
    void Drop(const FireRain_Son& son);

    std::vector<FireRain_Son> _pendingChildParticles;
};

}  // namespace ui
