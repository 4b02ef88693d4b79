/*
 * Keeps the time, the place and the replay entry of whatever Flights makes. Begin must come first,
 * since the other methods reach the fight through it. The first Step calls Start, and each Step
 * either destroys the host or lets it Move. After a frame's steps EndSteps shifts the host to
 * where its units are seen, and BeginSteps puts it back before the next ones.
 */
#include "battle/particles/ParticleBase.h"

#include <algorithm>
#include <cmath>

#include "battle/FightManager.h"
#include "proto/Enums.pb.h"
#include "proto/Replay.pb.h"

namespace battle {

using engine::Vec3;

COMPONENT(ParticleBase) {
    it.Has("attackKind", &ParticleBase::SetAttackKind,
           {{"NormalAttack", AttackKind::NormalAttack},
            {"HeroSkill", AttackKind::HeroSkill},
            {"Buff", AttackKind::Buff},
            {"Other", AttackKind::Other},
            {"Talent", AttackKind::Talent},
            {"PreSkillCharge", AttackKind::PreSkillCharge},
            {"Pet", AttackKind::Pet},
            {"GodSkill", AttackKind::GodSkill}});
    it.Has("attackerBindPoint", &ParticleBase::SetAttackerBindPoint, BindPointNames());
    it.Has("lifetime", &ParticleBase::particleLifetime);
    it.Has("contactDelay", &ParticleBase::contactDelay);
}

std::vector<std::pair<std::string_view, BindPoint>> BindPointNames() {
    return {{"Origin", BindPoint::Origin},       {"MainWeapon", BindPoint::MainWeapon},
            {"Sternum", BindPoint::Sternum},     {"OffHandWeapon", BindPoint::OffHandWeapon},
            {"HealthBar", BindPoint::HealthBar}, {"CenterPoint", BindPoint::CenterPoint}};
}

ParticleBase::ParticleBase() = default;
ParticleBase::~ParticleBase() = default;

void ParticleBase::Begin(FightManager& fight) {
    _fight = &fight;
    _createdDuringFreeze = fight.freeze.IsInSkillFreeze();
}

void ParticleBase::Step() {
    if (!std::exchange(_hasStarted, true)) Start();
    // Rests during a freeze even for one that was born in it and still moves, so its lifetime
    // isn't used up.
    if (!Fight().freeze.IsInSkillFreeze()) _timer += Steps::KStep;
    IsOver() ? Host().Destroy() : Move(StepTime());
}

void ParticleBase::BeginSteps() {
    // Without this Move would go on from the shifted place, and the shifts would add up.
    if (_place) Host().SetPosition(*_place);
    _place.reset();
}

void ParticleBase::EndSteps() {
    const Vec3 shift = Shift();
    if (shift == Vec3(0)) return;
    _place = Host().Position();
    Host().SetPosition(*_place + shift);
}

Vec3 ParticleBase::Shift() const {
    if (!attacker) return Vec3(0);
    const auto& from = attacker->body;
    if (!attackTarget) return from.Shift();
    const auto& to = attackTarget->body;
    const float flown = glm::distance(Host().Position(), from.Position());
    const float left = glm::distance(Host().Position(), to.Position());
    // At 3 from the caster and 1 from the target it takes a quarter of the caster's shift and
    // three quarters of the target's. The 0.01 prevents a division by zero where all three are in
    // one place.
    return glm::mix(from.Shift(), to.Shift(), flown / std::max(flown + left, 0.01f));
}

// Born while time stood still, it has its own for good.
float ParticleBase::StepTime() const {
    // At speed 2 such a one moves by 0.01 in a step, where others get 0.02, or 0 while time stands
    // still.
    return _createdDuringFreeze && !Fight().pace.isBattlePaused() ? Fight().steps.RealTime()
                                                                  : Fight().steps.Time();
}

bool ParticleBase::IsOver() const {
    // particleLifetime doesn't count for a buff. With the initial _duration of -1 it stays until
    // something else ends it.
    if (ParticleType == TParticleType::Buff) return _duration > 0 && _timer > _duration;
    return _timer >= particleLifetime;
}

bool ParticleBase::IsAimless() const {
    return !attackTarget && Fight().fs == player::FightState::Replay;
}

// It flies on until then.
bool ParticleBase::HasLanded(bool isTouching, float seconds) {
    // Losing touch doesn't reset the count. With a contactDelay of 0.05 and steps of 0.02 it lands
    // on the third step after the contact; with 0, at the contact itself.
    if (_sinceContact)
        *_sinceContact += seconds;
    else if (isTouching)
        _sinceContact = 0;
    return _sinceContact && *_sinceContact >= contactDelay;
}

Vec3 ParticleBase::BeforeAttacker() const {
    constexpr float KAhead = 5;
    // Its own place moves along, so this goal is one unit ahead at each call.
    if (!attacker) return Host().Position() + Host().Forward();
    return attacker->body.Position() + KAhead * attacker->body.Forward() + Vec3(0, 1, 0);
}

// ---- for replays

void ParticleBase::createPvpReplayData(int32_t resId) {
    Msg::PvpReplayParticle data;
    data.set_nameindex(resId);
    data.set_sender(attacker->replay.getPVPReplayHeroId());
    if (attackTarget) data.set_target(attackTarget->replay.getPVPReplayHeroId());
    data.set_commonid(CommonId);
    if (ParticleType != TParticleType::Buff) {
        data.set_floatduration(-1);
        return Fight().replay->addActionInfo(Msg::EActionType_Particles, data);
    }
    constexpr int32_t KLongerThanAnyFight = 3'600'000;
    data.set_floatduration(KLongerThanAnyFight);
    // The end of a buff isn't known yet, so its entry gets a place that can be saved again. Until
    // NoteEnd does so it says one hour, in milliseconds.
    _replayPlace = Fight().replay->Reserve(Msg::EActionType_Particles);
    Fight().replay->Save(_replayPlace, data);
    _rdParticle = std::make_unique<Msg::PvpReplayParticle>(data);
}

// The buff may have been given again meanwhile, and begun anew.
void ParticleBase::NoteEnd() {
    if (!_rdParticle) return;
    // A _timer of 2.5 seconds is saved as 2500. Dropping the data afterwards makes a second call
    // do nothing.
    _rdParticle->set_floatduration(static_cast<int32_t>(std::lround(_timer * 1000)));
    Fight().replay->Save(_replayPlace, *_rdParticle);
    _rdParticle = nullptr;
}

}  // namespace battle
