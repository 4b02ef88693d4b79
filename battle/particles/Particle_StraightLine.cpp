/*
 * Flies a shot straight ahead at constant speed and checks it against one target only. Start turns
 * it towards the target's Sternum, or to a point before the attacker when there is no target, and
 * Move never turns it again. On a hit, OnCollision acts through the flag it may share with other
 * shots, shows the explosion and ends the shot.
 */
#include "battle/particles/Particle_StraightLine.h"

#include "battle/FightManager.h"

namespace battle {

using engine::Vec3;

COMPONENT(Particle_StraightLine) {
    it.Inherits<ParticleBase>();
    it.Has("flightSpeed", &Particle_StraightLine::flightSpeed);
    it.Has("radius", &Particle_StraightLine::radius);
    it.Has("muzzleEffects", &Particle_StraightLine::muzzleEffects);
    it.Has("straightLineExplosion", &Particle_StraightLine::straightLineExplosion);
}

void Particle_StraightLine::Start() {
    if (IsAimless()) return Host().Destroy();
    const Vec3 aim =
        attackTarget ? attackTarget->body.PointOf(BindPoint::Sternum) : BeforeAttacker();
    Host().SetRotation(engine::LookRotation(aim - Host().Position()));
    if (attacker) Fight().flights.ShowMuzzles(muzzleEffects, *attacker);
}

void Particle_StraightLine::Move(float seconds) {
    if (seconds <= 0) return;
    const Vec3 from = Host().Position();
    const Vec3 to = from + Host().Forward() * flightSpeed * seconds;
    Host().SetPosition(to);
    // The whole way of this step is tested, not just its end: at speed 10 a step of 0.1 s covers
    // 1, which could leap over a target with a radius of 0.25.
    if (attackTarget && HasLanded(attackTarget->body.IsTouched(from, to, radius), seconds))
        OnCollision();
}

void Particle_StraightLine::OnCollision() {
    Hero& target = *attackTarget;
    // The flag is read and set in one go. Later shots of a volley find it set: they still explode
    // and vanish, but don't Deliver.
    if (!std::exchange(*hasTakenEffect, true)) Deliver();
    Fight().flights.ShowOn(straightLineExplosion, target);
    Host().Destroy();
}

}  // namespace battle
