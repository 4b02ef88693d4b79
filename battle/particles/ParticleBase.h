#pragma once

#include <memory>
#include <optional>
#include <string_view>
#include <utility>
#include <vector>

#include "battle/Units.h"
#include "engine/core/Component.h"
#include "engine/core/Math.h"

namespace Msg {
class PvpReplayParticle;
}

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
// how it moves and when it arrives. Flights makes them and gives each its turn in a step.
class ParticleBase : public engine::Component {
 public:
    ParticleBase();
    ~ParticleBase() override;

    // ---- set by the template
    AttackKind attackKind = AttackKind::Other;
    BindPoint attackerBindPoint = BindPoint::Origin;  // where it begins
    float particleLifetime = 5;                       // battle seconds
    float contactDelay = 0;  // seconds from its first contact until it acts
    void SetAttackKind(AttackKind kind) { attackKind = kind; }
    void SetAttackerBindPoint(BindPoint point) { attackerBindPoint = point; }

    // ---- set by whoever makes it, before its first step
    engine::Ref<HeroBase> attacker;
    engine::Ref<Hero> attackTarget;
    TParticleType ParticleType = TParticleType::Other;
    int32_t CommonId = 0;  // of the skill that it carries, or of the buff that it shows
    bool willHit = false;  // a normal attack: drawn when it is thrown

    void setDuration(float seconds) { _duration = seconds; }  // a buff's, in a replay
    void createPvpReplayData(int32_t resId);
    void NoteEnd();  // of a buff

    // ---- for Flights: once as it is made, then each step, also while time stands still
    void Begin(FightManager& fight);
    void Step();
    // Frames show it between its caster and its target, wherever those are seen.
    void BeginSteps();
    void EndSteps();

 protected:
    virtual void Start() {}  // in its first step, at the place that it was given
    virtual void Move(float /*seconds*/) {}

    FightManager& Fight() const { return *_fight; }
    bool IsAimless() const;               // a replay doesn't show what has lost its target
    engine::Vec3 BeforeAttacker() const;  // where it goes without a target
    bool HasLanded(bool isTouching, float seconds);
    void Deliver();  // does to its target what it carries

 private:
    float StepTime() const;
    engine::Vec3 Shift() const;
    bool IsOver() const;

    FightManager* _fight = nullptr;
    bool _createdDuringFreeze = false, _hasStarted = false;
    float _timer = 0, _duration = -1;
    std::optional<float> _sinceContact;
    std::optional<engine::Vec3> _place;                   // while it is seen elsewhere
    std::unique_ptr<Msg::PvpReplayParticle> _rdParticle;  // until its buff ends
    int32_t _replayPlace = 0;
};

// As templates name them.
std::vector<std::pair<std::string_view, BindPoint>> BindPointNames();

}  // namespace battle
