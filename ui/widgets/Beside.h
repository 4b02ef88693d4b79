#pragma once

#include "engine/core/Node.h"

namespace ui {

// Puts a small panel above what was tapped, its pointer on it. Towards the screen's edges it leans
// to the middle, and it never leaves the screen. Both stand in the form, which fills the screen.
void PlaceAbove(const engine::Ref<engine::Node>& panel, const engine::Ref<engine::Node>& pointer,
                const engine::Node& tapped);

}  // namespace ui
