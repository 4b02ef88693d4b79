#pragma once

#include <memory>
#include <string>

#include "battle/particles/ParticleBase.h"

namespace battle {

// Throws one straight shot after another, in real time: as many as the skill strikes. Together they
// act once.
class Particle_MostCast_StraightLine final : public ParticleBase {
 public:
    std::string volleyShot;
    float shotInterval = 0.2f;
    int shotCount = 3;

 private:
    void Start() override;
    void Move(float seconds) override;

    std::shared_ptr<bool> _hasTakenEffect = std::make_shared<bool>(false);
    float _castTimer = 0;
    int _shotsFired = 0;
};

}  // namespace battle
