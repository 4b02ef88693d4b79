/*
 * Undoes shrinking by multiplying the x scales of ancestors directly below a Zoom: at 0.25 and a
 * `_least` of 0.5 the host gets scale 2.
 */
#include "engine/ui/KeepsSize.h"

#include <algorithm>

#include "engine/ui/Zoom.h"

namespace engine {

COMPONENT(KeepsSize) {
    it.Has("least", &KeepsSize::SetLeast);
}

void KeepsSize::OnZoomed() {
    float zoom = 1;
    for (Ref<Node> node = Host().Parent(); node && node->Parent(); node = node->Parent())
        if (node->Parent()->Get<Zoom>()) zoom *= node->LocalScale().x;
    if (zoom > 0) Host().SetLocalScale(std::max(1.f, _least / zoom));
}

}  // namespace engine
