/*
 * Keeps the rectangle of an interface node in step with its parent's. Refresh derives the size and
 * the anchor point from the parent's Area, the anchors, the pivot and the extra size, and moves
 * the node by as much as the anchor point moved, so that its offset stays. A new shape goes
 * through TellReshaped, which marks the layouts of this node and of its parent and refreshes the
 * child widgets, and so on down until nothing changes.
 */
#include "engine/ui/Widget.h"

#include <algorithm>
#include <glm/common.hpp>

#include "engine/ui/Layout.h"

namespace engine {

COMPONENT(Widget) {
    it.MakesNodes("box");
    it.Has("anchor", &Widget::SetAnchors);
    it.Has("at", &Widget::SetOffset);
    it.Has("size", &Widget::SetExtraSize);
    it.Has("margin", &Widget::SetMargins);
    it.Has("place", &Widget::SetPlace);
    it.Has("loose", &Widget::SetLoose);
    it.Has("pivot", static_cast<void (Widget::*)(const Anchors&)>(&Widget::SetPivot));
}

Widget* Widget::Of(const Node& node) {
    // An exact match of the type is enough, since Widget is final.
    for (auto& component : node.Components())
        if (typeid(*component) == typeid(Widget)) return static_cast<Widget*>(component.get());
    return nullptr;
}

Widget* Widget::Parent() const {
    auto parent = Host().Parent();
    return parent ? Of(*parent) : nullptr;
}

Rect BoxAround(const Mat4& place, const Rect& area) {
    const Vec2 middle(place * Vec4(area.Center(), 0, 1));
    // How far each side reaches along both screen axes: 100 by 40 turned by 90 degrees gives right
    // (0, 100) and up (40, 0), so a box of 40 by 100.
    const Vec2 right = glm::abs(Vec2(place[0])) * area.width,
               up = glm::abs(Vec2(place[1])) * area.height;
    const Vec2 size = right + up;
    return {middle.x - size.x / 2, middle.y - size.y / 2, size.x, size.y};
}

Rect Widget::ScreenArea() const {
    return BoxAround(Host().ToWorld(), Area());
}

std::optional<Vec2> Widget::ToLocal(Vec2 screenPoint) const {
    const Mat4& place = Host().ToWorld();
    // The determinant of the turning and scaling part. Near zero there is no inverse to divide by.
    float squeeze = place[0][0] * place[1][1] - place[0][1] * place[1][0];
    if (std::abs(squeeze) < 1e-9f) return std::nullopt;
    Vec2 from = screenPoint - Vec2(place[3]);
    return Vec2(place[1][1] * from.x - place[1][0] * from.y,
                place[0][0] * from.y - place[0][1] * from.x) /
           squeeze;
}

bool Widget::Contains(Vec2 screenPoint) const {
    constexpr float KRounding = 0.01f;  // keeps a point on the edge inside
    auto point = ToLocal(screenPoint);
    Rect area = Area();
    return point && point->x >= area.x - KRounding && point->x <= area.Right() + KRounding &&
           point->y >= area.y - KRounding && point->y <= area.Top() + KRounding;
}

void Widget::SetAnchors(const Anchors& anchors) {
    if (_anchors == anchors) return;
    _anchors = anchors;
    Refresh();
}

void Widget::SetPivot(Vec2 pivot) {
    if (_pivot == pivot) return;
    if (_keepsPlace) {
        // Refresh adds the share of the anchors' span. Together they move the pivot by its change
        // times the whole size.
        Host().SetLocalPosition(Host().LocalPosition() + Vec3((pivot - _pivot) * _extraSize, 0));
    }
    _pivot = pivot;
    Refresh();
    // Refresh tells only of a new size, but a new pivot also shifts Area, from which the children
    // are placed.
    TellReshaped();
}

void Widget::SetOffset(Vec2 offset) {
    _keepsPlace = false;
    Host().SetLocalPosition(Vec3(_anchorPoint + offset, Host().LocalPosition().z));
}

void Widget::SetExtraSize(Vec2 size) {
    if (_extraSize == size) return;
    _extraSize = size;
    Refresh();
}

void Widget::SetSize(Vec2 size) {
    // The inner difference is the anchors' span. With size 100 and extra size -20 it is 120, so a
    // wanted 90 needs -30.
    SetExtraSize(size - (_size - _extraSize));
}

void Widget::SetMargins(const Vec4& margins) {
    if (_anchors.low == _anchors.high) SetAnchors({Vec2(0), Vec2(1)});
    // Margins 10, 20, 30, 40 give the extra size (-40, -60) and, with the pivot in the middle, the
    // offset (-10, -10).
    Vec2 low(margins.x, margins.y), high(-margins.z, -margins.w);
    SetExtraSize(high - low);
    SetOffset(low + (high - low) * _pivot);
    // Set last, because SetOffset clears it.
    _keepsPlace = true;
}

void Widget::SetPlace(const Vec4& place) {
    SetAnchors({Vec2(0, 1), Vec2(0, 1)});
    SetExtraSize({place.z, place.w});
    // A place of 10, 20, 100, 40 with the pivot in the middle gives (60, -40).
    SetOffset({place.x + place.z * _pivot.x, -place.y - place.w * (1 - _pivot.y)});
    _keepsPlace = true;
}

void Widget::SetLoose(bool loose) {
    _isLoose = loose;
    if (auto parent = Parent()) parent->OnChildrenChanged();
}

void Widget::OnParentChanged() {
    Refresh();
    if (auto parent = Parent()) parent->OnChildrenChanged();
}

void Widget::OnChildrenChanged() {
    for (auto layout : _layouts) layout->SetChanged();
}

void Widget::Refresh() {
    auto parent = Parent();
    Rect around = parent ? parent->Area() : Rect{};
    Vec2 span = _anchors.high - _anchors.low;
    Vec2 point = Vec2(around.x, around.y) + (_anchors.low + span * _pivot) * around.Size();
    if (point != _anchorPoint) {
        Vec3 shift(point - _anchorPoint, 0);
        _anchorPoint = point;
        Host().SetLocalPosition(Host().LocalPosition() + shift);
    }
    Vec2 size = span * around.Size() + _extraSize;
    if (size == _size) return;
    _size = size;
    TellReshaped();
}

void Widget::TellReshaped() {
    ++_shapeVersion;
    OnChildrenChanged();
    if (auto parent = Parent()) parent->OnChildrenChanged();
    for (size_t i = 0; i < Host().ChildCount(); ++i)
        if (auto child = Of(*Host().Child(i))) child->Refresh();
}

}  // namespace engine
