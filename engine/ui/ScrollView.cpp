/*
 * Moves a content widget behind the view's rectangle and keeps it within its edges. Drags, the
 * wheel, SetPosition and Show work out a way to go and hand it to MoveContent, which shifts the
 * node and calls OnScrolled when the content's area differs from the last one told. Excess gives
 * the way back from beyond an edge and is applied after such a move. OnLateUpdate measures the
 * speed while a hand drags, and otherwise lets Glide carry the content on or bring it back.
 */
#include "engine/ui/ScrollView.h"

#include <algorithm>
#include <cmath>
#include <glm/common.hpp>
#include <glm/gtc/quaternion.hpp>

#include "engine/core/Clock.h"
#include "engine/ui/ClipArea.h"
#include "engine/ui/TapArea.h"

namespace engine {
namespace {

constexpr float KSlowsTo = 0.135f;  // of its speed in a second, when nothing holds it
constexpr float KReturns = 12;      // of the way back in a second, from beyond an edge
constexpr float KWheelStep = 120;

}  // namespace

COMPONENT(ScrollView) {
    it.Links("content", &ScrollView::SetContent);
    it.Has("moves", &ScrollView::SetMoves,
           {{"vertical", Vec2(0, 1)}, {"horizontal", Vec2(1, 0)}, {"both", Vec2(1, 1)}});
    it.Has("elastic", &ScrollView::SetElastic);
}

namespace {

// Step by step, as a form that pops in has no size at first and no way back from the world.
Mat4 PlaceIn(const Node& view, const Node& inner) {
    Mat4 place(1);
    // Goes from the inner node outwards, putting each parent's transform in front, and stops below
    // the view, so the result is in the view's own units.
    for (const Node* node = &inner; node && node != &view; node = node->Parent().Get())
        place = glm::translate(Mat4(1), node->LocalPosition()) *
                glm::mat4_cast(node->LocalRotation()) * glm::scale(Mat4(1), node->LocalScale()) *
                place;
    return place;
}

}  // namespace

void ScrollView::OnCreate() {
    Host().GetOrAdd<ClipArea>();
    if (!Host().Get<Graphic>()) Host().Add<TapArea>();  // gaps between rows can be pulled too
}

Widget* ScrollView::Content() const {
    if (_content) return Widget::Of(*_content);
    for (size_t i = 0; i < Host().ChildCount(); ++i)
        if (auto widget = Widget::Of(*Host().Child(i))) return widget;
    return nullptr;
}

// Turns the content's area into the view's units by its local scale and position, which holds for
// a content directly below the view; rotation is not counted. Without a content it is the view's
// own area, so nothing is in excess.
Rect ScrollView::ContentArea() const {
    auto content = Content();
    if (!content) return GetWidget().Area();
    Rect area = content->Area();
    Vec2 scale(content->Host().LocalScale()), place(content->Host().LocalPosition());
    return {place.x + area.x * scale.x, place.y + area.y * scale.y, area.width * scale.x,
            area.height * scale.y};
}

// What is smaller than the view lies at its upper left.
Vec2 ScrollView::Excess() const {
    const Rect view = GetWidget().Area(), content = ContentArea();
    Vec2 excess(0);
    // Beyond the left edge, or too narrow, the content is aligned left; otherwise a gap at the
    // right is closed. A view from 0 to 300 with content from -500 to 200 gives 100, the way to
    // the right.
    if (content.width <= view.width || content.x > view.x)
        excess.x = view.x - content.x;
    else
        excess.x = std::max(0.f, view.Right() - content.Right());
    if (content.height <= view.height || content.Top() < view.Top())
        excess.y = view.Top() - content.Top();
    else
        excess.y = std::min(0.f, view.y - content.y);
    return excess * _axes;
}

void ScrollView::MoveContent(Vec2 way) {
    auto content = Content();
    if (!content) return;
    Node& node = content->Host();
    node.SetLocalPosition(node.LocalPosition() + Vec3(way, 0));
    // The area is compared even when the way is zero, which is how changes made from elsewhere are
    // noticed. It is stored before OnScrolled, so a handler that moves the content again does not
    // repeat the same news.
    Rect area = ContentArea();
    if (area == _lastArea) return;
    _lastArea = area;
    OnScrolled();
}

Vec2 ScrollView::Position() const {
    const Rect view = GetWidget().Area(), content = ContentArea();
    // The part of the content that does not fit. With a view 400 high and content of 1000 it is
    // 600, and content that begins 150 below the view stands at 0.25. When all fits, the answer is
    // the upper left: 0 and 1.
    const Vec2 spare = content.Size() - view.Size();
    return {spare.x > 0 ? (view.x - content.x) / spare.x : 0,
            spare.y > 0 ? (view.y - content.y) / spare.y : 1};
}

void ScrollView::SetPosition(Vec2 position) {
    const Rect view = GetWidget().Area(), content = ContentArea();
    const Vec2 spare = glm::max(content.Size() - view.Size(), Vec2(0));
    Stop();
    MoveContent((Vec2(view.x, view.y) - spare * position - Vec2(content.x, content.y)) * _axes);
    MoveContent(Excess());
}

void ScrollView::Show(const Widget& widget) {
    const Rect view = GetWidget().Area(), seen = widget.Area();
    const Mat4 toView = PlaceIn(Host(), widget.Host());
    const Vec2 low(toView * Vec4(seen.x, seen.y, 0, 1));
    const Vec2 high(toView * Vec4(seen.Right(), seen.Top(), 0, 1));
    // Adds what is missing at the low edges and what sticks out at the high ones. In a view from 0
    // to 300, a widget from 280 to 340 gives -40, and one already in sight gives zero.
    Vec2 way = glm::max(Vec2(view.x, view.y) - low, Vec2(0)) +
               glm::min(Vec2(view.Right(), view.Top()) - high, Vec2(0));
    Stop();
    MoveContent(way * _axes);
    MoveContent(Excess());
}

// ---------------------------------------------------------------- by hand

void ScrollView::OnBeginDrag(const Touch& touch) {
    auto content = Content();
    auto place = GetWidget().ToLocal(touch.position);
    if (!content || !place) return;
    _isDragged = true;
    Stop();
    // Both starting places are kept, so that OnDrag works from the whole pull of the hand; adding
    // up single steps would also add up the elastic giving way.
    _dragFrom = *place;
    _contentFrom = Vec2(content->Host().LocalPosition());
}

void ScrollView::OnDrag(const Touch& touch) {
    auto content = Content();
    auto place = GetWidget().ToLocal(touch.position);
    if (!_isDragged || !content || !place) return;
    Vec2 target = _contentFrom + (*place - _dragFrom) * _axes;
    MoveContent(target - Vec2(content->Host().LocalPosition()));
    Vec2 excess = Excess();
    if (!_isElastic) return MoveContent(excess);
    // The further it is pulled over the edge, the harder it goes.
    Vec2 size = GetWidget().Size();
    for (int axis : {0, 1}) {
        float over = std::abs(excess[axis]);
        // This share of the overshoot is taken back. Pulled 100 over in a view of 400, it is 0.2 *
        // 0.55 + 0.45 = 0.56, so the content ends 44 beyond the edge; the share nears 1 the
        // further the hand goes.
        excess[axis] *= over / (over + size[axis]) * 0.55f + 0.45f;
    }
    MoveContent(excess);
}

void ScrollView::OnEndDrag(const Touch&) {
    _isDragged = false;
    _isReturning = true;
}

void ScrollView::OnWheel(const Touch&, Vec2 steps) {
    Stop();
    // A list that moves only sideways also follows the ordinary up and down wheel.
    if (_axes.y == 0) steps.x += steps.y;
    MoveContent(Vec2(steps.x, -steps.y) * KWheelStep * _axes);
    MoveContent(Excess());
}

void ScrollView::OnDisable() {
    _isDragged = false;
    Stop();
}

void ScrollView::OnLateUpdate() {
    const float seconds = Clock::UnscaledDelta();
    auto content = Content();
    if (seconds <= 0 || !content) return;
    MoveContent(Vec2(0));  // tells of what others did to it
    const Vec2 place(content->Host().LocalPosition());
    if (_isDragged) {
        // Half old and half new speed evens out jerky frames, and lets the speed fade when the
        // hand rests before letting go: 800, 400, 200.
        _speed = glm::mix(_speed, (place - _lastPlace) / seconds, 0.5f);
    } else {
        MoveContent(Glide(seconds));
    }
    _lastPlace = Vec2(content->Host().LocalPosition());
}

// The way that it goes on by itself.
Vec2 ScrollView::Glide(float seconds) {
    const Vec2 excess = Excess();
    if (excess == Vec2(0)) {
        _speed *= std::pow(KSlowsTo, seconds);
        if (glm::length(_speed) < 1) _speed = Vec2(0);
        // Set while it still glides, so that running over an edge is followed by a soft return in
        // the next frames.
        _isReturning = _speed != Vec2(0);
        return _speed * seconds;
    }
    Stop();
    // Only a glide or a released hand returns softly: at 60 frames a second, 12 / 60 = a fifth of
    // the rest each frame, and the whole once under half a unit. Content put beyond an edge in
    // another way, or one that is not elastic, goes back at once.
    bool isNear = glm::length(excess) < 0.5f;
    return isNear || !_isReturning || !_isElastic ? excess
                                                  : excess * std::min(1.f, KReturns * seconds);
}

}  // namespace engine
