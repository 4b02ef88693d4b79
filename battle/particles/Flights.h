#pragma once

#include <string>
#include <vector>

#include "battle/particles/ParticleBase.h"

namespace battle {

// All that flies, burns or glows in a fight, in the order in which it was made. What is only seen
// isn't made while nobody looks.
class Flights {
 public:
    explicit Flights(FightManager& fight) : _fight(fight) {}

    // At the caster's bind point. None when there is no such template: one line in the log.
    engine::Ref<ParticleBase> CreateParticle(const std::string& particle_name, HeroBase& caster,
                                             Hero* target,
                                             TParticleType type = TParticleType::Other,
                                             int32_t common_id = 0);
    // Where another one is, which throws it or leaves it behind; for the same skill and target.
    engine::Ref<ParticleBase> CreateFrom(const std::string& particle_name,
                                         const ParticleBase& other);
    // It shows up at once and delivers nothing: whoever makes it acts himself. So does one whose
    // template is missing.
    bool IsSimpleShow(const std::string& particle_name) const;
    // What another one shows on a unit as it starts or lands. A replay doesn't note it: the other
    // one shows it there again.
    void ShowOn(const std::string& particle_name, HeroBase& unit);
    // What one that shows up at once shows on each unit that it reaches.
    void CreateHitParticle(const std::string& particle_name, const HeroBase& caster, Hero& hero);
    // What a caster shows as something leaves him; names with blanks between them.
    void ShowMuzzles(const std::string& particle_names, HeroBase& caster);

    bool IsSeen() const;

    void Step();
    void BeginSteps();  // around the steps of a frame, as for bodies
    void EndSteps();
    void Clear();

 private:
    engine::Ref<ParticleBase> Make(const std::string& name);
    engine::Ref<ParticleBase> MakeAt(const std::string& name, HeroBase& caster, Hero* target);
    bool IsOfHeldCast(const ParticleBase& particle) const;

    FightManager& _fight;
    std::vector<engine::Ref<ParticleBase>> _all;
};

}  // namespace battle
