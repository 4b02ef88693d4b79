/*
 * Keeps a purely visible particle on a figure. OnStart picks the node to follow, once, and
 * OnLateUpdate copies that node's place, and perhaps its rotation, in each frame. When neither
 * case in OnStart fits, nothing is followed and the particle stays where it was made.
 */
#include "battle/particles/Particle_SimpleShow.h"

#include "battle/units/Hero.h"

namespace battle {

COMPONENT(Particle_SimpleShow) {
    it.Inherits<ParticleBase>();
    it.Has("hitParticle", &Particle_SimpleShow::hitParticle);
    it.Has("attackTargetBindPoint", &Particle_SimpleShow::SetAttackTargetBindPoint,
           BindPointNames());
    it.Has("alwaysFollowsHero", &Particle_SimpleShow::alwaysFollowsHero);
}

void Particle_SimpleShow::OnStart() {
    // The attacker's bind point decides this even for a buff that follows its target.
    _turnsAlong = attackerBindPoint != BindPoint::CenterPoint;
    // A buff without a target falls through to the attacker's case.
    if (attackKind == AttackKind::Buff && attackTarget)
        _followed = attackTarget->body.GetBindPointTransform(attackTargetBindPoint);
    else if (alwaysFollowsHero && attacker)
        _followed = attacker->body.GetBindPointTransform(attackerBindPoint);
}

// In frames, as the figure moves there.
void Particle_SimpleShow::OnLateUpdate() {
    if (!_followed) return;
    Host().SetPosition(_followed->Position());
    if (_turnsAlong) Host().SetRotation(_followed->Rotation());
}

}  // namespace battle
