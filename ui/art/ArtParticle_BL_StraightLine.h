#pragma once

#include "ui/art/ArtFlight.h"

namespace ui {

// Flies from a point of its caster to the chest of its target, and may leave something there.
class ArtParticle_BL_StraightLine final : public ArtFlight {
 public:
    ArtParticle_BL_StraightLine() { explosionDelayAfterCollision = 0; }

    battle::BindPoint startBindPoint = battle::BindPoint::MainWeapon;
    std::string straightLineExplosion;
    float straightLineExplosionLifetime = 2;
    std::string muzzleEffects;  // see ShowMuzzles
    std::string buffStartParticle;
    float buffEffectLifetime = 2;
    battle::BindPoint buffEffectBindPoint = battle::BindPoint::Origin;
    void SetStartBindPoint(battle::BindPoint point) { startBindPoint = point; }
    void SetBuffEffectBindPoint(battle::BindPoint point) { buffEffectBindPoint = point; }

    void OnStart() override;
    void OnUpdate() override;

 private:
    void CompensateCollisionDetection();
    void Explode() override;
    void LeaveBuff();

    engine::Vec3 _oriPos{0};
};

}  // namespace ui
