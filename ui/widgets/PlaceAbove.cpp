/*
 * Places a panel above a node's screen area, in the coordinates of the panel's parent.
 */
#include "ui/widgets/PlaceAbove.h"

#include <algorithm>

#include "engine/ui/Widget.h"

namespace ui {

using namespace engine;

void PlaceAbove(const Node& anchor, const Ref<Node>& panel, const Ref<Node>& pointer) {
    constexpr float KEdge = 24, KGap = 24;
    const auto screen = panel->Parent()->Need<Widget>("");
    const auto thing = Widget::Of(anchor)->ScreenArea();
    const Vec2 top =
        screen->ToLocal({thing.x + thing.width / 2, thing.y + thing.height}).value_or(Vec2(0));
    // With a screen 720 wide and a panel of 400, room is 160 - 24 = 136. A thing at 200 gets its
    // panel at 136 and the pointer 64 right of the middle.
    const float room = (screen->Width() - Widget::Of(*panel)->Width()) / 2 - KEdge;
    const float x = std::clamp(top.x, -room, room);
    panel->SetLocalPosition({x, top.y + KGap, 0});
    Widget::Of(*pointer)->SetOffset({top.x - x, -14});
}

}  // namespace ui
