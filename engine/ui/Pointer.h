#pragma once

#include "engine/core/Math.h"
#include "engine/core/Ref.h"

namespace engine {

class Node;

// What a device tells of a finger or the mouse.
struct Pointer {
    enum class Change { Pressed, Moved, Released };
    static constexpr int KMouse = 0;  // fingers count from 1

    int id = KMouse;
    Change change = Change::Moved;
    Vec2 position{0};  // screen pixels, origin bottom left
};

// What a widget is told of it.
struct Touch {
    int id = 0;
    Vec2 position{0}, delta{0};  // pixels; the way since the last notice
    Vec2 start{0};               // where it was pressed
    Ref<Node> pressed;           // the widget that was topmost there
};

// A component that hears touches. A press, a click, a drag: each goes to the nearest node that
// hears it, beginning with the topmost widget under the touch, and to no other.
class TouchHandler {
 public:
    enum Kind : unsigned {
        Presses = 1,  // and releases
        Clicks = 2,
        Drags = 4,
        Hovers = 8,  // enter and exit, also of what lies below the node
        Wheel = 16,
    };
    virtual ~TouchHandler() = default;
    virtual unsigned Hears() const = 0;

    virtual void OnPress(const Touch&) {}
    // Always follows a press, wherever the touch is by then; also when the press became a drag that
    // another widget took.
    virtual void OnRelease(const Touch&) {}
    virtual void OnClick(const Touch&) {}
    virtual void OnBeginDrag(const Touch&) {}
    virtual void OnDrag(const Touch&) {}
    virtual void OnEndDrag(const Touch&) {}
    virtual void OnEnter(const Touch&) {}
    virtual void OnExit(const Touch&) {}
    virtual void OnWheel(const Touch&, Vec2 /*steps*/) {}
};

}  // namespace engine
