#pragma once

#include <string>

#include "battle/particles/ParticleBase.h"

namespace battle {

// Thrown in a high arc onto its target, over friends. Whatever foe or ground it meets, it acts on
// its target. Normal attacks and skills of heroes fly like this, those of pets don't.
class Particle_Parabola final : public ParticleBase {
 public:
    float desiredHeight = 3, radius = 0.25f;
    float flightTime = 1 / 1.7f;  // at any distance
    std::string explosion;        // shown at its target

 private:
    void Start() override;
    void Move(float seconds) override;
    bool IsTouched(const engine::Vec3& from, const engine::Vec3& to) const;

    engine::Vec3 _landingPoint{0}, _speed{0};
    float _g = 0, _angle = 0, _angleSpeed = 0, _yaw = 0;
    float _flown = 0;       // seconds
    bool _isThere = false;  // thrown onto its own place
};

}  // namespace battle
