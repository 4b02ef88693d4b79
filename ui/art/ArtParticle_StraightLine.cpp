/*
 * Sends a shot from beside its caster towards the centre of its target, with a muzzle effect and a
 * blade light at the start. OnStart has to place the shot, then aim it, then show these two,
 * because ShowAhead works from the shot's own position and rotation.
 */
#include "ui/art/ArtParticle_StraightLine.h"

#include "engine/core/Log.h"

namespace ui {

using namespace engine;

COMPONENT(ArtParticle_StraightLine) {
    it.Inherits<ArtFlight>();
    it.Has("straightLineExplosion", &ArtParticle_StraightLine::straightLineExplosion);
    it.Has("muzzleEffect", &ArtParticle_StraightLine::muzzleEffect);
    it.Has("muzzleEffectOffset", &ArtParticle_StraightLine::muzzleEffectOffset);
    it.Has("muzzleEffectLifetime", &ArtParticle_StraightLine::muzzleEffectLifetime);
    it.Has("bladeLightEffect", &ArtParticle_StraightLine::bladeLightEffect);
    it.Has("bladeLightOffset", &ArtParticle_StraightLine::bladeLightOffset);
    it.Has("bladeLightAngleOffset", &ArtParticle_StraightLine::bladeLightAngleOffset);
    it.Has("bladeLightLifetime", &ArtParticle_StraightLine::bladeLightLifetime);
}

void ArtParticle_StraightLine::OnStart() {
    ArtFlight::OnStart();
    if (caster) Host().SetPosition(Beside(caster->body.Model(), spawnOffset));
    if (castTarget) LookAt(Host(), castTarget->body.PointOf(battle::BindPoint::CenterPoint));
    ShowAhead(muzzleEffect, muzzleEffectOffset, Vec3(0), muzzleEffectLifetime);
    ShowAhead(bladeLightEffect, bladeLightOffset, bladeLightAngleOffset, bladeLightLifetime);
    StartTrail();
}

void ArtParticle_StraightLine::ShowAhead(const std::string& name, const Vec3& offset,
                                         const Vec3& angles, float seconds) {
    // The angles are added axis by axis: a shot at (0, 90, 0) with an offset of (0, 0, 45) gives
    // (0, 90, 45).
    const auto rotation = FromAngles(ToAngles(Host().Rotation()) + angles);
    // Show stands first, so it runs whatever the seconds are; an empty name shows nothing and logs
    // no error.
    if (Show(name, Beside(Host(), offset), rotation, seconds) && seconds == 0)
        Log::Error("有开火效果，销毁时间不能为0");
}

void ArtParticle_StraightLine::Explode() {
    PopNumber(castTarget);
    // Shown in the scene at the shot's own place, so it outlasts the shot that is destroyed next.
    Show(straightLineExplosion, Host().Position(), {1, 0, 0, 0}, autoDestroyDelay);
    Host().Destroy();
}

}  // namespace ui
