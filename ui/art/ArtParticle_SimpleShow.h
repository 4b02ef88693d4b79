#pragma once

#include "ui/art/ArtParticle_Base.h"

namespace ui {

// Shows up before its caster, and a moment later something explodes over its target.
class ArtParticle_SimpleShow final : public ArtParticle_Base {
 public:
    std::string simpleShowExplosion;
    float explosionHeightOffset = 1;
    float simpleShowExplosionDelay = 0.09f, simpleShowExplosionLifetime = 2;

    void OnStart() override;
};

}  // namespace ui
