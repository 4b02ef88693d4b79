#pragma once

#include "battle/Units.h"
#include "engine/core/Component.h"

namespace battle {

// What a template of effects delivers when it arrives.
enum class AttackKind {
    NormalAttack = 0,
    HeroSkill = 1,
    Buff = 2,
    Other = 3,  // nothing: it is only seen
    Talent = 4,
    PreSkillCharge = 5,
    Pet = 6,
    GodSkill = 7,
};

// For what it was made.
enum class TParticleType {
    NormalAttack = 0,
    HeroSkill = 1,
    Buff = 2,
    Other = 3,
    Talent = 4,
    SkillCharge = 5,
    Pet = 6,
    GodSkill = 7,
    GodSkillUltimate = 8,
};

// The root of every template of effects: something between a caster and its target. Each kind says
// how it moves and when it acts. Flights makes them and gives each its turn in a step.
class ParticleBase : public engine::Component {
 public:
    // ---- set by the template
    AttackKind attackKind = AttackKind::Other;
    BindPoint attackerBindPoint = BindPoint::Origin;
    float particleLifetime = 5;  // battle seconds

    // ---- set by whoever makes it, before its first step
    engine::Ref<HeroBase> attacker;
    engine::Ref<Hero> attackTarget;
    TParticleType ParticleType = TParticleType::Other;
    int32_t CommonId = 0;  // of the skill that it carries
    bool willHit = false;  // a normal attack: drawn when it is thrown

    void setDuration(float seconds);  // a buff's, which ends it by itself otherwise

    // ---- once before its first step, then each step, also while time stands still
    virtual void Begin(FightManager& fight) { _fight = &fight; }
    virtual void Step();

 protected:
    FightManager& Fight() const { return *_fight; }
    float _timer = 0;

 private:
    FightManager* _fight = nullptr;
    float _duration = -1;
};

}  // namespace battle
