#pragma once

#include <string>
#include <vector>

#include "battle/particles/ParticleBase.h"

namespace battle {

// All that flies, burns or glows in a fight, in the order in which it was made.
class Flights {
 public:
    explicit Flights(FightManager& fight) : _fight(fight) {}

    // At the caster's bind point. None when there is no such template: one line in the log.
    engine::Ref<ParticleBase> CreateParticle(const std::string& particle_name, HeroBase& caster,
                                             Hero* target,
                                             TParticleType type = TParticleType::Other,
                                             int32_t common_id = 0);
    // It shows up at once and delivers nothing: whoever makes it acts himself. So does one whose
    // template is missing.
    bool IsSimpleShow(const std::string& particle_name) const;
    // What such a one shows on each unit that it reaches.
    void CreateHitParticle(const std::string& particle_name, HeroBase& caster, Hero& hero);

    void Step();
    void Clear();

 private:
    FightManager& _fight;
    std::vector<engine::Ref<ParticleBase>> _all;
};

}  // namespace battle
