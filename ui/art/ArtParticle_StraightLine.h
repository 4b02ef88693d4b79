#pragma once

#include "ui/art/ArtFlight.h"

namespace ui {

// Flies from before its caster to the middle of its target.
class ArtParticle_StraightLine final : public ArtFlight {
 public:
    std::string straightLineExplosion;
    std::string muzzleEffect;
    engine::Vec3 muzzleEffectOffset{0};
    float muzzleEffectLifetime = 1;
    std::string bladeLightEffect;
    engine::Vec3 bladeLightOffset{0}, bladeLightAngleOffset{0};
    float bladeLightLifetime = 1;

    void OnStart() override;

 private:
    void Explode() override;
    void ShowAhead(const std::string& name, const engine::Vec3& offset, const engine::Vec3& angles,
                   float seconds);
};

}  // namespace ui
