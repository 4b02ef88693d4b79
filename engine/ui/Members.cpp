/*
 * Picks the child widgets that a layout places and moves them by their corner.
 */
#include "engine/ui/Members.h"

namespace engine {

std::vector<Widget*> MembersOf(const Node& node) {
    std::vector<Widget*> members;
    for (size_t i = 0; i < node.ChildCount(); ++i) {
        auto child = node.Child(i);
        auto widget = child->IsActive() ? Widget::Of(*child) : nullptr;
        if (widget && !widget->IsLoose()) members.push_back(widget);
    }
    return members;
}

void PutCornerAt(Widget& widget, Vec2 corner) {
    Node& node = widget.Host();
    // A node stands at its pivot: corner (10, 0), size (40, 20) and pivot 0.5 give (30, 10).
    node.SetLocalPosition(Vec3(corner + widget.Pivot() * widget.Size(), node.LocalPosition().z));
}

}  // namespace engine
