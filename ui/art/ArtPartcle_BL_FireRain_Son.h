#pragma once

#include "ui/art/ArtParticle_Base.h"

namespace ui {

// A drop that doesn't fall: it explodes where it is.
class ArtPartcle_BL_FireRain_Son final : public ArtParticle_Base {
 public:
    std::string bindPointExplosion;
    float bindPointExplosionDelay = 0.5f, bindPointExplosionLifetime = 2;

    void OnStart() override;
};

}  // namespace ui
