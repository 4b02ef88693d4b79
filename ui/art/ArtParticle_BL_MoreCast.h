#pragma once

#include "ui/art/ArtParticle_MoreCast.h"

namespace ui {

// Its shots find their place by themselves, and outlive it.
class ArtParticle_BL_MoreCast final : public ArtParticle_MoreCast {
 private:
    void Shoot() override;
};

}  // namespace ui
