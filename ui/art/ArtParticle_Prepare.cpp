/*
 * Places an effect once, beside its anchor's model and turned like it; it doesn't follow the unit
 * afterwards.
 */
#include "ui/art/ArtParticle_Prepare.h"

namespace ui {

COMPONENT(ArtParticle_Prepare) {
    it.Inherits<ArtParticle_Base>();
}

void ArtParticle_Prepare::OnStart() {
    ArtParticle_Base::OnStart();
    const auto anchor = Anchor();
    if (!anchor) return;
    const auto& model = anchor->body.Model();
    Host().SetPosition(Beside(model, spawnOffset));
    Host().SetRotation(model.Rotation());
}

}  // namespace ui
