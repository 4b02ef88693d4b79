/*
 * Moves an effect straight ahead until hasCollided is set, with a trail that follows it. A contact
 * reaches Touch, which calls the Explode of the derived kind, at once or after a delay. The
 * derived kinds also choose when the trail starts and when hasCollided is set; destruction ends a
 * trail that is still there.
 */
#include "ui/art/ArtFlight.h"

#include "engine/core/Clock.h"
#include "engine/core/Log.h"
#include "engine/draw/Particles.h"
#include "engine/physics/CapsuleBody.h"
#include "engine/physics/Trigger.h"
#include "ui/art/ArtController.h"

namespace ui {

using namespace engine;

COMPONENT(ArtFlight) {
    it.Inherits<ArtParticle_Base>();
    it.Has("flightSpeed", &ArtFlight::flightSpeed);
    it.Has("explosionDelayAfterCollision", &ArtFlight::explosionDelayAfterCollision);
    it.Has("trail", &ArtFlight::trail);
    it.Has("trailLingerTime", &ArtFlight::trailLingerTime);
}

void ArtFlight::OnStart() {
    ArtParticle_Base::OnStart();
    const auto trigger = Need<Trigger>("");
    trigger->entered.Add(this, [this](const Ref<Body>& body) {
        Log::Info("{}", body->Host().Name());
        Touch();
    });
    if (!ac) return;
    const bool isForHitDummy = castTargetKind == CastTargetKind::HitDummy;
    // One aimed at the hit dummy ignores the figure and the heal dummy; any other ignores the
    // figure and the hit dummy.
    for (auto unit :
         {ac->previewedUnit.get(), isForHitDummy ? ac->healDummy.get() : ac->hitDummy.get()})
        if (unit) trigger->Ignore(unit->body.Model().Get<CapsuleBody>());
}

void ArtFlight::OnUpdate() {
    ArtParticle_Base::OnUpdate();
    const auto seconds = static_cast<float>(Clock::Delta());
    // Scaled by the frame's time: speed 10 over 0.02 seconds moves it 0.2.
    if (!hasCollided)
        Host().SetPosition(Host().Position() + Host().Forward() * flightSpeed * seconds);
    if (_trailClone) _trailClone->SetPosition(Host().Position());
}

void ArtFlight::Touch() {
    // Touch itself doesn't stop the flight: with the default speed and delay it goes about 0.9
    // further before it explodes.
    if (explosionDelayAfterCollision < 1e-6f) return Explode();
    After(explosionDelayAfterCollision, [this] { Explode(); });
}

void ArtFlight::StartTrail() {
    _trailClone = Show(trail, Host().Position(), Host().Rotation());
}

void ArtFlight::EndTrail() {
    // Emptied first, so a second call, such as the one from OnDestroy, finds nothing to do.
    const auto ending = std::exchange(_trailClone, nullptr);
    if (!ending) return;
    for (auto& particles : ending->AllBelow<Particles>()) particles->Stop();
    ending->Destroy(trailLingerTime);
}

// One that has touched nobody takes its trail along.
void ArtFlight::OnDestroy() {
    EndTrail();
}

}  // namespace ui
