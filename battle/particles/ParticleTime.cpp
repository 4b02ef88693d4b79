/*
 * Advances the particles below its host by unscaled time in each frame whose time scale is 0.
 */
#include "battle/particles/ParticleTime.h"

#include "engine/core/Clock.h"
#include "engine/draw/Particles.h"

namespace battle {

COMPONENT(ParticleTime) {}

void ParticleTime::OnCreate() {
    // Gathered once: those added below later aren't advanced.
    _particles = Host().AllBelow<engine::Particles>();
}

void ParticleTime::OnUpdate() {
    if (engine::Clock::Scale() != 0) return;
    for (auto& one : _particles)
        if (one) one->Advance(static_cast<float>(engine::Clock::UnscaledDelta()), false, false);
}

}  // namespace battle
