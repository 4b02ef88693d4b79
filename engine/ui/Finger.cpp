/*
 * Sends Input the events of a touch, all under one id. Press sets the place, Move goes on from
 * there and Release lifts the finger where it last was, so a Press has to come first.
 */
#include "engine/ui/Finger.h"

#include "engine/core/Error.h"
#include "engine/core/Scenes.h"
#include "engine/ui/Input.h"
#include "engine/ui/Widget.h"

namespace engine {

Vec2 Finger::MiddleOf(std::string_view name) {
    auto node = Scenes::Find(name);
    auto widget = node ? Widget::Of(*node) : nullptr;
    // A missing node and a node without a widget end in the same error.
    if (!widget) throw Error("no shown widget {}", name);
    return widget->ScreenArea().Center();
}

void Finger::Press(Vec2 screenPoint) {
    _position = screenPoint;
    Input::Get().Handle({_id, Pointer::Change::Pressed, _position});
}

void Finger::Move(Vec2 screenPoint) {
    constexpr int KSteps = 8;
    const Vec2 from = _position;
    for (int step = 1; step <= KSteps; ++step) {
        // From 0 to 80 it passes 10, 20 and so on; the last step ends at the target.
        _position = from + (screenPoint - from) * (static_cast<float>(step) / KSteps);
        Input::Get().Handle({_id, Pointer::Change::Moved, _position});
    }
}

void Finger::Release() {
    Input::Get().Handle({_id, Pointer::Change::Released, _position});
}

void Finger::Click(Vec2 screenPoint) {
    Press(screenPoint);
    Release();
}

void Finger::Click(std::string_view name) {
    Click(MiddleOf(name));
}

void Finger::Drag(std::string_view from, std::string_view to) {
    Press(MiddleOf(from));
    // The target is looked up after the press, so it counts where the press has left it.
    Move(MiddleOf(to));
    Release();
}

}  // namespace engine
