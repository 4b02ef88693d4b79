/*
 * Sends a shot from a bind point of its caster towards its target's chest, and on landing puts an
 * explosion and perhaps a buff effect in its place. OnStart places and aims it once. A fast shot
 * also casts a ray along its way on each update, and Explode ends the node after all effects are
 * shown.
 */
#include "ui/art/ArtParticle_BL_StraightLine.h"

#include "battle/particles/ParticleBase.h"
#include "engine/core/Log.h"
#include "engine/physics/Physics.h"
#include "ui/art/ArtParticle_EndBuff.h"

namespace ui {

using namespace engine;
using battle::BindPoint;

COMPONENT(ArtParticle_BL_StraightLine) {
    it.Inherits<ArtFlight>();
    it.Has("startBindPoint", &ArtParticle_BL_StraightLine::SetStartBindPoint,
           battle::BindPointNames());
    it.Has("straightLineExplosion", &ArtParticle_BL_StraightLine::straightLineExplosion);
    it.Has("straightLineExplosionLifetime",
           &ArtParticle_BL_StraightLine::straightLineExplosionLifetime);
    it.Has("muzzleEffects", &ArtParticle_BL_StraightLine::muzzleEffects);
    it.Has("buffStartParticle", &ArtParticle_BL_StraightLine::buffStartParticle);
    it.Has("buffEffectLifetime", &ArtParticle_BL_StraightLine::buffEffectLifetime);
    it.Has("buffEffectBindPoint", &ArtParticle_BL_StraightLine::SetBuffEffectBindPoint,
           battle::BindPointNames());
}

void ArtParticle_BL_StraightLine::OnStart() {
    ArtFlight::OnStart();
    // Placed before it is aimed: LookAt works from the node's present position, and PutAt would
    // overwrite the rotation.
    if (caster) PutAt(Host(), *caster, startBindPoint);
    if (castTarget && HasChest(*castTarget))
        LookAt(Host(), castTarget->body.PointOf(BindPoint::Sternum));
    ShowMuzzles(muzzleEffects);
    StartTrail();
    // Taken after PutAt, so the ray of a fast shot begins at the caster's bind point.
    _oriPos = Host().Position();
}

void ArtParticle_BL_StraightLine::OnUpdate() {
    constexpr float KFast = 30;
    ArtFlight::OnUpdate();
    if (flightSpeed > KFast) CompensateCollisionDetection();
}

// Looks along its whole way, from where it began.
void ArtParticle_BL_StraightLine::CompensateCollisionDetection() {
    const Vec3 now = Host().Position();
    const float length = glm::distance(_oriPos, now);
    // A shot that hasn't moved has no direction, and the division below would be by zero.
    if (length == 0) return;
    // All layers but the one that Create and Show put effects on, so they don't stop the shot.
    const uint32_t all = ~Layers::Mask({"Particle"});
    if (!Physics::Current().Cast(_oriPos, (now - _oriPos) / length, length, all)) return;
    Log::Info("碰撞检测补偿触发: oriPos: {} {} {} curPos: {} {} {} length: {}", _oriPos.x,
              _oriPos.y, _oriPos.z, now.x, now.y, now.z, length);
    Touch();
}

void ArtParticle_BL_StraightLine::Explode() {
    PopNumber(castTarget);
    if (castTarget) {
        // The explosion appears at the target's position, not where the shot touched.
        Show(straightLineExplosion, castTarget->body.Position(), {1, 0, 0, 0},
             straightLineExplosionLifetime);
        LeaveBuff();
    }
    EndTrail();
    Host().Destroy();
}

// Needs a target; Explode calls it only when there is one.
void ArtParticle_BL_StraightLine::LeaveBuff() {
    if (buffEffectBindPoint == BindPoint::HealthBar ||
        buffEffectBindPoint == BindPoint::CenterPoint)
        return;
    const auto& name = castTarget->body.Model().Name();
    if (buffStartParticle.empty() || !HasPoint(*castTarget, buffEffectBindPoint, name + "的"))
        return;
    const auto buff = Show(buffStartParticle, Host().Position(), {1, 0, 0, 0}, buffEffectLifetime);
    if (!buff) return;
    // The point was checked above, so this moves the buff from the shot's place to the target.
    PutAt(*buff, *castTarget, buffEffectBindPoint);
    // Without its target, the end effect would not be shown when the buff is destroyed.
    if (const auto end = buff->Get<ArtParticle_EndBuff>()) end->castTarget = castTarget;
}

}  // namespace ui
