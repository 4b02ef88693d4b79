/*
 * Scrolls with one finger and zooms with two. The drag handlers keep the base class from scrolling
 * during a pinch, while OnUpdate compares the fingers' places with those of the frame before and
 * hands the new scale to Zoom.
 */
#include "spare/MyScrollRect.h"

#include <glm/common.hpp>

#include "engine/ui/Input.h"

namespace spare {

using namespace engine;

COMPONENT(MyScrollRect) {
    it.Inherits<ScrollView>();
}

namespace {

constexpr float KLeast = 1, KMost = 3;  // both excluded

}  // namespace

float MyScrollRect::Pinch::Span() const {
    // Width plus height, not the straight distance: fingers 30 apart across and 40 up span 70.
    const Vec2 way = glm::abs(first - second);
    return way.x + way.y;
}

void MyScrollRect::OnBeginDrag(const Touch& touch) {
    if (Input::Get().TouchCount() < 2) ScrollView::OnBeginDrag(touch);
}

void MyScrollRect::OnDrag(const Touch& touch) {
    if (Input::Get().TouchCount() >= 2) {
        _wasPinched = true;
    } else if (std::exchange(_wasPinched, false)) {
        ScrollView::OnBeginDrag(touch);  // from where the finger is now, so that nothing jumps
    } else {
        ScrollView::OnDrag(touch);
    }
}

std::optional<MyScrollRect::Pinch> MyScrollRect::CurrentPinch() const {
    auto touches = Input::Get().Touches();
    if (touches.size() != 2) return std::nullopt;
    auto first = GetWidget().ToLocal(touches[0].position);
    auto second = GetWidget().ToLocal(touches[1].position);
    return first && second ? std::optional(Pinch{*first, *second}) : std::nullopt;
}

void MyScrollRect::OnUpdate() {
    // Replaced before any return, so a lifted finger clears it and the next pinch starts from a
    // fresh measure.
    auto before = std::exchange(_last, CurrentPinch());
    auto content = Content();
    if (!before || !_last || !content) return;
    // Zooms only in a frame in which both fingers moved.
    if (before->first == _last->first || before->second == _last->second) return;
    Zoom(content->Host().LocalScale().x +
         (_last->Span() - before->Span()) / (0.9f * content->Width()));
}

// Also keeps the content over the whole view.
void MyScrollRect::Zoom(float scale) {
    if (scale <= KLeast || scale >= KMost) return;
    auto content = Content();
    content->Host().SetLocalScale({scale, scale, 1});
    const Rect view = GetWidget().Area(), area = ContentArea();
    // How far the centres may lie apart before an edge shows. With a view 100 wide and content 200
    // wide that is 50, so content 70 off is moved back by 20.
    const Vec2 free = glm::max((area.Size() - view.Size()) / 2.f, Vec2(0));
    const Vec2 place = area.Center() - view.Center();
    MoveContent(glm::clamp(place, -free, free) - place);
}

}  // namespace spare
