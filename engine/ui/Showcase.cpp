#include "engine/ui/Showcase.h"

#include <glm/matrix.hpp>

#include "engine/draw/Visual.h"

namespace engine {
namespace {

uint32_t Times(uint32_t color, const Color& tint) {
    if (tint == Color()) return color;
    auto part = [color](int shift) { return static_cast<float>(color >> shift & 0xFF) / 255; };
    return PackColor({part(0) * tint.r, part(8) * tint.g, part(16) * tint.b, part(24) * tint.a});
}

}  // namespace

void Showcase::Fill(Shape& shape, float pixels) {
    // Seen from the front, so that a place in the picture is a place in this widget, and as large
    // as the widget shows it.
    View view;
    view.toClip = glm::inverse(Host().ToWorld());
    view.screen = {0, 0, 2 * pixels, 2 * pixels};
    _painting.Begin(view, {});
    for (auto& visual : Host().AllBelow<Visual>(Search::ShownOnly)) {
        if (!visual->IsRunning()) continue;
        visual->SetInForm(true);
        visual->Paint(_painting);
    }
    _painting.Finish();

    for (auto& corner : _painting.corners)
        shape.vertices.push_back({Vec2(corner.place), corner.uv, Times(corner.color, GetColor())});
    shape.indices = _painting.indices;
    for (auto& command : _painting.flats)
        shape.parts.push_back(
            {command.texture, command.firstIndex, command.indexCount, command.material});
}

COMPONENT(Showcase) {
    it.Inherits<Graphic>();
}

}  // namespace engine
