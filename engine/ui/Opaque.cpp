/*
 * Fills a white quad without parts: Painter::HiddenBy measures it, Painter::Draw adds no batch.
 */
#include "engine/ui/Opaque.h"

namespace engine {

void Opaque::Fill(Shape& shape, float) {
    shape.Quad(nullptr, GetWidget().Area(), {}, 0xFFFFFFFF);
    shape.parts.clear();
}

COMPONENT(Opaque) {
    it.Inherits<Graphic>();
}

}  // namespace engine
