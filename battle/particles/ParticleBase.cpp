#include "battle/particles/ParticleBase.h"

#include "battle/FightManager.h"

namespace battle {

COMPONENT(ParticleBase) {
    it.Has("lifetime", &ParticleBase::particleLifetime);
}

void ParticleBase::setDuration(float seconds) {
    _duration = seconds;
}

void ParticleBase::Step() {
    if (!Fight().freeze.IsInSkillFreeze()) _timer += Steps::KStep;
    const float end = ParticleType == TParticleType::Buff ? _duration : particleLifetime;
    if (end > 0 && _timer >= end) Host().Destroy();
}

}  // namespace battle
