#pragma once

#include <vector>

#include "engine/ui/Widget.h"

namespace engine {

// The widgets right below a node that a layout places: not the hidden and the loose ones.
std::vector<Widget*> MembersOf(const Node& node);

// Moves a widget's lower left corner to a point of its parent, measured from the parent's pivot.
void PutCornerAt(Widget& widget, Vec2 corner);

}  // namespace engine
