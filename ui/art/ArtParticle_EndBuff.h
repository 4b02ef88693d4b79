#pragma once

#include <string>

#include "engine/core/Component.h"
#include "ui/art/ArtHero.h"

namespace ui {

// On what a shot leaves on its target: shows something else there as it ends.
class ArtParticle_EndBuff final : public engine::Component {
 public:
    std::string buffEndParticle;
    engine::Ref<ArtHero> castTarget;  // set by the shot

    void OnDestroy() override;
};

}  // namespace ui
