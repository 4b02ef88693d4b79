/*
 * Places a panel and its pointer by the top middle of a tapped node, with positions worked out in
 * the form's own coordinates.
 */
#include "ui/widgets/Beside.h"

#include <algorithm>

#include "engine/ui/Layout.h"
#include "engine/ui/Widget.h"

namespace ui {

using namespace engine;

void PlaceAbove(const Ref<Node>& panel, const Ref<Node>& pointer, const Node& tapped) {
    constexpr float KLean = 200, KMargin = 24, KPointer = 19;
    // The size read below comes from the layout, so the layout is brought up to date first.
    Layout::Rebuild(*panel);
    const auto form = panel->Parent();
    const Rect screen = form->Need<Widget>("")->Area();
    const Rect area = Widget::Of(tapped)->Area();
    const Vec3 top =
        form->PointToLocal(tapped.PointToWorld({area.Center().x, area.y + area.height, 0}));
    const Vec2 size = panel->Need<Widget>("")->Size();

    const float quarter = screen.width / 4, offset = top.x - screen.Center().x;
    // On a screen 1000 wide around 0, a tap at 300 leans to 100, while one at 200 stays.
    const float lean = offset < -quarter ? KLean : offset > quarter ? -KLean : 0;
    // A panel too wide for the margins gets a side of 0, which centres it and keeps the bounds of
    // clamp in order.
    const float side = std::max(0.f, (screen.width - size.x) / 2 - KMargin);
    const float x = std::clamp(top.x + lean, screen.Center().x - side, screen.Center().x + side);
    const float highest = screen.y + screen.height - KMargin - size.y;
    panel->SetLocalPosition({x, std::min(top.y + KPointer, highest), 0});
    pointer->SetLocalPosition(top);
}

}  // namespace ui
