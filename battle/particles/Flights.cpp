#include "battle/particles/Flights.h"

#include "battle/FightManager.h"

namespace battle {

engine::Ref<ParticleBase> Flights::CreateParticle(const std::string&, HeroBase&, Hero*,
                                                  TParticleType, int32_t) {
    return nullptr;
}

bool Flights::IsSimpleShow(const std::string&) const {
    return true;
}

void Flights::CreateHitParticle(const std::string&, HeroBase&, Hero&) {}

// What begins in a step has its first turn in the next one.
void Flights::Step() {
    for (size_t i = 0, count = _all.size(); i < count; ++i)
        if (_all[i]) _all[i]->Step();
    std::erase_if(_all, [](const auto& particle) { return !particle; });
}

void Flights::Clear() {
    for (auto& particle : _all)
        if (particle) particle->Host().Destroy();
    _all.clear();
}

}  // namespace battle
