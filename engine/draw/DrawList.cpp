/*
 * Empties draw lists and packs colours into 32 bits.
 */
#include "engine/draw/DrawList.h"

#include <algorithm>

namespace engine {

void DrawList::Clear() {
    vertices.clear();
    indices.clear();
    commands.clear();
}

uint32_t PackColor(const Color& color) {
    auto part = [](float value) {
        // Adding 0.5 rounds, as the cast cuts off: 0.5 becomes 128.
        return static_cast<uint32_t>(std::clamp(value, 0.0f, 1.0f) * 255 + 0.5f);
    };
    return part(color.r) | part(color.g) << 8 | part(color.b) << 16 | part(color.a) << 24;
}

}  // namespace engine
