/*
 * Makes each shot a child of the controller's node, so that ending the volley spares it.
 */
#include "ui/art/ArtParticle_BL_MoreCast.h"

#include "ui/art/ArtController.h"

namespace ui {

COMPONENT(ArtParticle_BL_MoreCast) {
    it.Inherits<ArtParticle_MoreCast>();
}

void ArtParticle_BL_MoreCast::Shoot() {
    Create(volleyShot, ac, ac->previewedUnit.get(), &ac->Host());
}

}  // namespace ui
