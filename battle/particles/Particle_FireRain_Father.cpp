/*
 * Lets a rain of smaller effects, its sons, fall around one place. Start reads the reach of the
 * carried skill, finds the place and draws every son's time and offset in advance; Move then
 * releases them in that order. The first son gets a pointer back to this one, and DealDamage
 * delivers once for the whole rain, however many sons there are.
 */
#include "battle/particles/Particle_FireRain_Father.h"

#include <algorithm>
#include <cmath>

#include "battle/FightManager.h"
#include "battle/calc/TargetChoice.h"
#include "battle/particles/Particle_FireRain_Son.h"
#include "battle/pets/Pet.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/pet_skill.pb.h"
#include "config/tables/skill.pb.h"
#include "proto/Enums.pb.h"

namespace battle {

using engine::Vec3;

COMPONENT(Particle_FireRain_Father) {
    it.Inherits<ParticleBase>();
    it.Has("fireRainChildParticle", &Particle_FireRain_Father::fireRainChildParticle);
    it.Has("particleHeight", &Particle_FireRain_Father::particleHeight);
    it.Has("childParticleCount", &Particle_FireRain_Father::childParticleCount);
    it.Has("minSpawnTime", &Particle_FireRain_Father::minSpawnTime);
    it.Has("maxSpawnTime", &Particle_FireRain_Father::maxSpawnTime);
    it.Has("tiltAngle", &Particle_FireRain_Father::tiltAngle);
    it.Has("muzzleEffects", &Particle_FireRain_Father::muzzleEffects);
}

namespace {

Reach ReachOfCarried(const ParticleBase& particle) {
    const auto caster = particle.attacker.Get();
    if (caster && caster->AsPet() && particle.attackKind == AttackKind::Pet) {
        if (const auto skill = config::CfgMgr::GetRecordById<Config::pet_skill>(particle.CommonId))
            return ReachOf(*skill);
    } else if (caster && caster->AsHero() &&
               (particle.attackKind == AttackKind::HeroSkill ||
                particle.attackKind == AttackKind::GodSkill)) {
        if (const auto skill = config::CfgMgr::GetRecordById<Config::skill>(particle.CommonId))
            return ReachOf(*skill);
    }
    // Also for a caster that is gone, another attackKind or a skill without a record, so the sons
    // still spread.
    return {.type = Msg::ESkillTargetType_RandomEnemyByTarget, .range = 5};
}

}  // namespace

void Particle_FireRain_Father::Start() {
    const Reach reach = ReachOfCarried(*this);
    InitParticlePositionAndRotation(reach.type);
    const bool isWide = reach.type == Msg::ESkillTargetType_AOERandomEnemyBySelf ||
                        reach.type == Msg::ESkillTargetType_RandomEnemyByTarget;
    // With a radius of 0 the offsets stay zero, and all sons fall on the same spot.
    DrawSons(isWide ? reach.range : 0);
    if (attacker) Fight().flights.ShowMuzzles(muzzleEffects, *attacker);
}

void Particle_FireRain_Father::InitParticlePositionAndRotation(int32_t targetType) {
    Host().SetRotation(engine::FromAngles({90, 0, 0}));
    if (!attacker) return;
    const Vec3 up(0, particleHeight, 0);
    switch (targetType) {
        case Msg::ESkillTargetType_AOERandomEnemyBySelf:
            return Host().SetPosition(attacker->body.Position() + up);
        case Msg::ESkillTargetType_RandomEnemy:
        case Msg::ESkillTargetType_BackEnemy:
        case Msg::ESkillTargetType_FrontEnemy:
        case Msg::ESkillTargetType_RandomEnemyByTarget:
            break;
        default:
            // Other types leave it where Flights put it, without particleHeight.
            return;
    }
    // Without a target it goes beside the caster: from x 10 and z 4 to x 12 to 13 and z 6 to 7.
    if (attackTarget) return Host().SetPosition(attackTarget->body.Position() + up);
    const Vec3 from = attacker->body.PointOf(BindPoint::Origin);
    const float x = from.x + Fight().dice.Between(2, 3);
    const float z = from.z + Fight().dice.Between(2, 3);
    Host().SetPosition({x, particleHeight, z});
}

void Particle_FireRain_Father::DrawSons(float radius) {
    constexpr float KCircle = 6.2831853f;
    auto& dice = Fight().dice;
    // A count of 2.2 makes 3 sons. A negative one is raised to 0 first, as it wouldn't fit into
    // size_t.
    const auto count = static_cast<size_t>(std::ceil(std::max(childParticleCount, 0.f)));
    for (size_t i = 0; i < count; ++i) {
        FireRain_Son son{dice.Between(minSpawnTime, maxSpawnTime), {0, 0}};
        if (radius > 0) {
            const float angle = dice.Between(0, KCircle);
            // The root spreads them evenly over the area instead of crowding the middle: with a
            // radius of 4, a draw of 0.25 gives a distance of 2, and the circle within 2 is a
            // quarter of the whole.
            const float distance = radius * std::sqrt(dice.Unit());
            son.spawnOffset = {distance * std::cos(angle), distance * std::sin(angle)};
        }
        _sons.push_back(son);
    }
    // Move stops at the first son whose time hasn't come, so they must be in order. Spawn knows
    // the first by its address in this list.
    std::ranges::stable_sort(_sons, {}, &FireRain_Son::spawnTime);
}

void Particle_FireRain_Father::Move(float) {
    // Spawn times are real seconds, so the battle seconds passed in aren't used. At speed 2 each
    // step adds 0.01.
    _elapsed += Fight().steps.RealTime();
    // Settled before the loop: two sons that fall in the same step both keep their offsets, while
    // one that is the last left as the step begins falls in the middle.
    const bool isAlone = _spawned + 1 == _sons.size();
    // The first is made even when nobody looks, as it alone gets the pointer back to this one.
    for (; _spawned < _sons.size() && _sons[_spawned].spawnTime <= _elapsed; ++_spawned)
        if (_spawned == 0 || Fight().flights.IsSeen()) Spawn(_sons[_spawned], isAlone);
}

void Particle_FireRain_Father::Spawn(const FireRain_Son& son, bool isAlone) {
    const auto particle = Fight().flights.CreateFrom(fireRainChildParticle, *this);
    if (!particle) return;
    // CreateFrom has copied the target. Without it a son's own Deliver does nothing.
    particle->attackTarget = nullptr;
    auto& host = particle->Host();
    if (!isAlone)
        host.SetPosition(Host().Position() + Vec3(son.spawnOffset.x, 0, son.spawnOffset.y));
    host.SetRotation(engine::FromAngles({90 + tiltAngle, 0, 0}));
    // The place and tilt just set are in world terms and must outlast the change of parent.
    host.SetParent(&Host(), engine::Keep::World);
    if (const auto one = host.Get<Particle_FireRain_Son>(); one && &son == &_sons.front())
        one->pff = this;
}

void Particle_FireRain_Father::DealDamage() {
    // The flag is set before Deliver runs, so a further call, even from within it, does nothing.
    if (!std::exchange(_isDamageApplied, true)) Deliver();
}

}  // namespace battle
