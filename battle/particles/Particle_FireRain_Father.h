#pragma once

#include <string>
#include <vector>

#include "battle/particles/ParticleBase.h"

namespace battle {

// Hangs over the field and lets many others fall, in real time. It acts once, as the first of them
// lands; that one alone is made when nobody looks.
class Particle_FireRain_Father final : public ParticleBase {
 public:
    std::string fireRainChildParticle;
    float particleHeight = 10;
    float childParticleCount = 100;
    float minSpawnTime = 0, maxSpawnTime = 2;
    float tiltAngle = 0;
    std::string muzzleEffects;  // with blanks between them

    void DealDamage();

 private:
    void Start() override;
    void Move(float seconds) override;
    void InitParticlePositionAndRotation(int32_t targetType);
    void DrawSons(float radius);

    struct FireRain_Son {
        float spawnTime;
        engine::Vec2 spawnOffset;
    };
    void Spawn(const FireRain_Son& son, bool isAlone);

    std::vector<FireRain_Son> _sons;  // in the order in which they fall
    size_t _spawned = 0;
    float _elapsed = 0;
    bool _isDamageApplied = false;
};

}  // namespace battle
