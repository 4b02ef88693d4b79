#pragma once

#include "ui/art/ArtParticle_Base.h"

namespace ui {

// Stands beside a unit and looks where it looks.
class ArtParticle_Prepare final : public ArtParticle_Base {
 public:
    void OnStart() override;
};

}  // namespace ui
