/*
 * Throws a particle along an arc that Start works out once, from where it is to where its target
 * stands at that moment. Move then follows the arc by time flown and tilts the particle to match,
 * until IsTouched reports a foe or the ground. The target isn't followed, yet it is the one that
 * is acted on, whatever was touched.
 */
#include "battle/particles/Particle_Parabola.h"

#include <algorithm>
#include <cmath>

#include "battle/FightManager.h"

namespace battle {

using engine::Vec3;

COMPONENT(Particle_Parabola) {
    it.Inherits<ParticleBase>();
    it.Has("desiredHeight", &Particle_Parabola::desiredHeight);
    it.Has("flightTime", &Particle_Parabola::flightTime);
    it.Has("radius", &Particle_Parabola::radius);
    it.Has("explosion", &Particle_Parabola::explosion);
}

void Particle_Parabola::Start() {
    if (IsAimless()) return Host().Destroy();
    const float half = flightTime / 2;
    _landingPoint =
        attackTarget ? attackTarget->body.PointOf(BindPoint::CenterPoint) : BeforeAttacker();
    const Vec3 way = _landingPoint - Host().Position();
    // Nearer than 0.001 to its aim there is no way to fly, so Move counts it as touched from its
    // first step.
    _isThere = glm::dot(way, way) < 1e-6f;
    // The upward speed is spent at half time and the pull cancels it out by the end. With height 3
    // and a flight of 1 s: half 0.5, _g 12, upward speed 6; after 1 s, 6 * 1 - 12 / 2 = 0 remains
    // above the straight way.
    _g = desiredHeight / (half * half);
    _speed = way / flightTime + Vec3(0, half * _g, 0);
    _angle = glm::degrees(std::atan2(half * _g, glm::length(way) / flightTime));
    // The tilt runs evenly from -_angle through 0 at half time to +_angle at flightTime: thrown at
    // 45 degrees, it comes down at 45.
    _angleSpeed = _angle / half;
    _yaw = glm::degrees(std::atan2(way.x, way.z));
}

void Particle_Parabola::Move(float seconds) {
    constexpr float KDeepest = 10;  // below its aim: it hangs there until its time is over
    const Vec3 from = Host().Position();
    _flown += seconds;
    if (seconds <= 0 || from.y < _landingPoint.y - KDeepest) return;
    const Vec3 to = from + (_speed - Vec3(0, _g * _flown, 0)) * seconds;
    Host().SetPosition(to);
    Host().SetRotation(engine::FromAngles({_angleSpeed * _flown - _angle, _yaw, 0}));
    if (!attackTarget || !HasLanded(_isThere || IsTouched(from, to), seconds)) return;
    Hero& target = *attackTarget;
    if (attackKind == AttackKind::NormalAttack || attackKind == AttackKind::HeroSkill) Deliver();
    Fight().flights.ShowOn(explosion, target);
    Host().Destroy();
}

bool Particle_Parabola::IsTouched(const Vec3& from, const Vec3& to) const {
    // Without an attacker, the units on the target's own side count as foes. Move has made sure by
    // then that there is a target.
    const auto& foes = attacker ? attacker->foes.Units() : attackTarget->own.Units();
    // Ground counts only on the way down, or a throw that begins at height 0 would land as it
    // starts.
    const bool isOnGround = to.y <= 0 && to.y < from.y;
    return isOnGround || std::ranges::any_of(foes, [&](const Hero* foe) {
               return foe->body.IsTouched(from, to, radius);
           });
}

}  // namespace battle
