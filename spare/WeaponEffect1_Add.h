#pragma once

#include "engine/draw/Particles.h"

namespace spare {

// A weapon's white and black glow: one moves along with it while the other trails behind, and they
// change places again and again.
class WeaponEffect1_Add : public engine::Component {
 public:
    float switchInterval = 10;  // real seconds

    void OnStart() override { Show(); }
    void OnUpdate() override;

 private:
    void Show();

    bool _isWhiteParticleLocal = true;
    double _lastSwitchTime = 0;
};

}  // namespace spare
