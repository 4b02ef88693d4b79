#pragma once

#include <optional>
#include <vector>

#include "engine/core/Node.h"
#include "engine/ui/Anchors.h"

namespace engine {

// The upright box around a rectangle that a node's place has moved, turned and scaled.
Rect BoxAround(const Mat4& place, const Rect& area);

class Fade;
class Graphic;
class Layout;
class ClipArea;

// The rectangle of an interface node. It is always up to date, also below hidden nodes: a change is
// passed to everything below at once. The node's own position is that of the pivot, measured from
// the parent's pivot; it may be moved by anything, and the offset from the anchor follows.
class Widget final : public Component {
 public:
    // The widget of a node, or null.
    static Widget* Of(const Node& node);

    Vec2 Size() const { return _size; }
    float Width() const { return _size.x; }
    float Height() const { return _size.y; }
    // The rectangle around the pivot, in the node's own units.
    Rect Area() const { return {-_pivot.x * _size.x, -_pivot.y * _size.y, _size.x, _size.y}; }
    // On the screen in pixels; for a turned widget the upright box around it.
    Rect ScreenArea() const;
    // Whether a point of the screen lies inside or on an edge.
    bool Contains(Vec2 screenPoint) const;
    // From the screen into the node's own units; none when it is squeezed to nothing.
    std::optional<Vec2> ToLocal(Vec2 screenPoint) const;

    // The size, whatever the anchors are now.
    void SetSize(Vec2 size);
    void SetWidth(float width) { SetSize({width, _size.y}); }
    void SetHeight(float height) { SetSize({_size.x, height}); }

    const Anchors& GetAnchors() const { return _anchors; }
    void SetAnchors(const Anchors& anchors);
    Vec2 Pivot() const { return _pivot; }
    void SetPivot(Vec2 pivot);
    void SetPivot(const Anchors& point) { SetPivot(point.low); }
    // From the anchor to the pivot.
    Vec2 Offset() const { return Vec2(Host().LocalPosition()) - _anchorPoint; }
    void SetOffset(Vec2 offset);
    // What the size has more than the anchors' span.
    void SetExtraSize(Vec2 size);
    // Distances from the anchors' span: left, bottom, right, top. Without a span it takes the whole
    // parent.
    void SetMargins(const Vec4& margins);
    // x, y, width, height as in <box place="...">: from the parent's upper left corner, with Y
    // down.
    void SetPlace(const Vec4& place);

    // Layouts leave it where it is.
    bool IsLoose() const { return _isLoose; }
    void SetLoose(bool loose);

    // Grows when the size or the pivot changes.
    uint32_t ShapeVersion() const { return _shapeVersion; }

    void OnParentChanged() override;
    void OnChildrenChanged() override;

 private:
    friend class Fade;
    friend class Graphic;
    friend class Layout;
    friend class ClipArea;
    friend class Painter;
    friend class HitTest;

    Widget* Parent() const;
    void Refresh();
    void TellReshaped();

    Anchors _anchors;
    Vec2 _pivot{0.5f}, _extraSize{0}, _size{0};
    Vec2 _anchorPoint{0};      // the pivot's place at offset 0, from the parent's pivot
    bool _keepsPlace = false;  // a new pivot must not move the rectangle
    bool _isLoose = false;
    uint32_t _shapeVersion = 0;

    // What other components of the node do to this widget; they write it themselves.
    std::vector<Graphic*> _graphics;  // those that are shown
    Fade* _fade = nullptr;
    ClipArea* _clip = nullptr;
    std::vector<Layout*> _layouts;
};

}  // namespace engine
