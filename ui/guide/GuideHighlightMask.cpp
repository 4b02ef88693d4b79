/*
 * Draws a dark sheet with a hole around the target and takes the taps beside it. The hole is
 * measured anew whenever it is asked for and compared with the one drawn last, so a target that
 * moves needs no new SetTarget. Taps are tested against the target's own widget, not against the
 * hole, which its children may widen.
 */
#include "ui/guide/GuideHighlightMask.h"

namespace ui {

using namespace engine;

namespace {

void AddAll(const Node& node, Vec2& low, Vec2& high) {
    const auto widget = Widget::Of(node);
    // A hidden node, or one without a widget, leaves out its whole branch.
    if (!widget || !node.IsShown()) return;
    const Rect area = widget->ScreenArea();
    low = glm::min(low, Vec2(area.x, area.y));
    high = glm::max(high, Vec2(area.Right(), area.Top()));
    for (size_t i = 0; i < node.ChildCount(); ++i) AddAll(*node.Child(i), low, high);
}

}  // namespace

void GuideHighlightMask::SetTarget(const Ref<Node>& target) {
    _target = target;
    SetChanged();
}

bool GuideHighlightMask::IsHit(Vec2 localPoint) const {
    if (!_target) return true;
    const auto widget = Widget::Of(*_target);
    return !widget || !widget->Contains(Vec2(Host().PointToWorld({localPoint, 0})));
}

Rect GuideHighlightMask::Hole() const {
    if (!_target) return {};
    // The corners start crossed, so the first area sets both; if nothing is shown they stay
    // crossed and there is no hole.
    Vec2 low(1e9f), high(-1e9f);
    AddAll(*_target, low, high);
    const auto from = GetWidget().ToLocal(low), to = GetWidget().ToLocal(high);
    if (low.x > high.x || !from || !to) return {};
    return {from->x, from->y, to->x - from->x, to->y - from->y};
}

// Four pieces around the hole.
void GuideHighlightMask::Fill(Shape& shape, float) {
    _drawn = Hole();
    const Rect all = GetWidget().Area();
    const uint32_t color = PackColor(GetColor());
    auto piece = [&](float left, float bottom, float right, float top) {
        if (right > left && top > bottom)
            shape.Quad(nullptr, {left, bottom, right - left, top - bottom}, {0, 0, 1, 1}, color);
    };
    if (_drawn.width <= 0) return piece(all.x, all.y, all.Right(), all.Top());
    // Cuts the hole to the sheet: on one from 0 to 100, a hole from -20 to 30 gives bottom 0 and
    // top 30, and the piece below is left out.
    const float bottom = std::clamp(_drawn.y, all.y, all.Top());
    const float top = std::clamp(_drawn.Top(), all.y, all.Top());
    piece(all.x, top, all.Right(), all.Top());
    piece(all.x, all.y, all.Right(), bottom);
    piece(all.x, bottom, std::min(_drawn.x, all.Right()), top);
    piece(std::max(_drawn.Right(), all.x), bottom, all.Right(), top);
}

}  // namespace ui
