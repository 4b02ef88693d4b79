#include "ui/art/ArtParticle_EndBuff.h"

#include "engine/core/Assets.h"
#include "ui/art/ArtController.h"

namespace ui {

COMPONENT(ArtParticle_EndBuff) {
    it.Has("buffEndParticle", &ArtParticle_EndBuff::buffEndParticle);
}

// A scene that ends has no controller any more.
void ArtParticle_EndBuff::OnDestroy() {
    if (buffEndParticle.empty() || !castTarget || !castTarget->ac) return;
    const auto end = engine::Assets::Create(buffEndParticle, &castTarget->ac->Host());
    if (end) end->SetPosition(castTarget->body.PointOf(battle::BindPoint::Origin));
}

}  // namespace ui
