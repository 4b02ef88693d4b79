#pragma once

#include "ui/art/ArtParticle_Base.h"

namespace ui {

// Stays at a point of its caster, and strikes the dummy to hit at once, whatever its target is.
class ArtParticle_BindingLocation final : public ArtParticle_Base {
 public:
    battle::BindPoint casterBindPoint = battle::BindPoint::Origin;
    std::string castTargetHitParticle;
    battle::BindPoint castTargetBindPoint = battle::BindPoint::Origin;
    float castTargetHitParticleLifetime = 2;
    std::string secondStageParticle;  // in its place as the caster strikes
    void SetCasterBindPoint(battle::BindPoint point) { casterBindPoint = point; }
    void SetCastTargetBindPoint(battle::BindPoint point) { castTargetBindPoint = point; }

    void OnStart() override;
    void OnUpdate() override;
};

}  // namespace ui
