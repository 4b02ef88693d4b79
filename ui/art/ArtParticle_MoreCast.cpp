/*
 * Releases shots at even intervals until shotCount is reached, at most one per update, timed by
 * the base class's timer. By default they are due at 0.2, 0.4 and 0.6 seconds.
 */
#include "ui/art/ArtParticle_MoreCast.h"

#include "ui/art/ArtController.h"

namespace ui {

COMPONENT(ArtParticle_MoreCast) {
    it.Inherits<ArtParticle_Base>();
    it.Has("volleyShot", &ArtParticle_MoreCast::volleyShot);
    it.Has("shotCount", &ArtParticle_MoreCast::shotCount);
    it.Has("shotInterval", &ArtParticle_MoreCast::shotInterval);
}

void ArtParticle_MoreCast::OnStart() {
    ArtParticle_Base::OnStart();
    _nextShotTime = shotInterval;
}

void ArtParticle_MoreCast::OnUpdate() {
    ArtParticle_Base::OnUpdate();
    if (!ac || _shotsFired >= shotCount || timer < _nextShotTime) return;
    // Counted from the due time, not from now: a shot fired late at 0.23 leaves the next at 0.4.
    _nextShotTime += shotInterval;
    ++_shotsFired;
    Shoot();
}

void ArtParticle_MoreCast::Shoot() {
    const auto shot = Create(volleyShot, ac, ac->previewedUnit.get(), &Host());
    if (!shot) return;
    shot->Host().SetPosition(Beside(Host(), spawnOffset));
    shot->Host().SetRotation(Host().Rotation());
}

}  // namespace ui
