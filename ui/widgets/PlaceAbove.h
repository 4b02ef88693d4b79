#pragma once

#include "engine/core/Node.h"

namespace ui {

// Puts a small panel of a form above what it tells about, as near as the screen allows. Its
// pointer, a box at its foot, stays over that also where the panel would leave the screen.
void PlaceAbove(const engine::Node& anchor, const engine::Ref<engine::Node>& panel,
                const engine::Ref<engine::Node>& pointer);

}  // namespace ui
