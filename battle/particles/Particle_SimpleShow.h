#pragma once

#include <string>

#include "battle/particles/ParticleBase.h"

namespace battle {

// It is only seen, at its attacker or, for a buff, at its target. Whoever makes it acts himself.
class Particle_SimpleShow final : public ParticleBase {
 public:
    std::string hitParticle;  // what shows on each unit that is struck
    BindPoint attackTargetBindPoint = BindPoint::Origin;
    bool alwaysFollowsHero = false;
    void SetAttackTargetBindPoint(BindPoint point) { attackTargetBindPoint = point; }

    void OnStart() override;
    void OnLateUpdate() override;

 private:
    engine::Ref<engine::Node> _followed;
    bool _turnsAlong = false;
};

}  // namespace battle
