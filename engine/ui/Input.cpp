/*
 * Turns raw pointer, wheel and key events into notices for widgets and signals for other
 * listeners. Press looks up once who hears of the press, the click and the drag, and keeps them in
 * _touches under the pointer's id until Release; Move and BeginDrag work on that state. Hover runs
 * beside it with its own record per pointer, since a mouse hovers without being pressed. Notices
 * go out through Tell, which reaches the matching components of one node.
 */
#include "engine/ui/Input.h"

#include <algorithm>

#include "engine/draw/Screen.h"
#include "engine/ui/HitTest.h"

namespace engine {
namespace {

// A press becomes a drag once it has moved by this part of the screen's shorter side.
constexpr float KDragBegins = 0.015f;

bool Hears(const Node& node, TouchHandler::Kind kind) {
    for (auto& component : node.Components()) {
        auto handler = dynamic_cast<TouchHandler*>(component.get());
        // A node counts only if the component that listens is running; otherwise the search goes
        // on to its parent.
        if (handler && component->IsRunning() && handler->Hears() & kind) return true;
    }
    return false;
}

Ref<Node> NearestThatHears(Ref<Node> node, TouchHandler::Kind kind) {
    while (node && !Hears(*node, kind)) node = node->Parent();
    return node;
}

// A release must reach a widget that was hidden since, lest it stays pressed.
enum class To { Running, All };

template <class... Args>
void Tell(const Ref<Node>& node, TouchHandler::Kind kind, void (TouchHandler::*notice)(Args...),
          const Touch& touch, To to = To::Running, const std::type_identity_t<Vec2>& steps = {}) {
    if (!node) return;
    // The components are listed before the first notice, so that a handler may add or remove some
    // without upsetting the loop.
    std::vector<Ref<Component>> components;
    for (auto& component : node->Components()) components.emplace_back(component.get());
    for (auto& component : components) {
        auto handler = dynamic_cast<TouchHandler*>(component.Get());
        if (!handler || !(handler->Hears() & kind)) continue;
        if (to == To::Running && !component->IsRunning()) continue;
        Guard("touch", [&] {
            // The branch that isn't chosen is not compiled for this notice, so handlers with one
            // and with two parameters can share the function.
            if constexpr (sizeof...(Args) == 1)
                (handler->*notice)(touch);
            else
                (handler->*notice)(touch, steps);
        });
    }
}

}  // namespace

std::vector<Touch> Input::Touches() const {
    std::vector<Touch> touches;
    for (auto& [id, state] : _touches) touches.push_back(state.touch);
    return touches;
}

Ref<Node> Input::WhoIsClicked(Vec2 screenPoint) {
    return NearestThatHears(HitTest::At(screenPoint), TouchHandler::Clicks);
}

void Input::Handle(const Pointer& pointer) {
    Engine::Current().StartWaiting();
    auto found = _touches.find(pointer.id);
    if (pointer.change == Pointer::Change::Pressed) {
        // Ending the old touch first gives its widgets their release before the new press takes
        // over the id.
        if (found != _touches.end()) Release(pointer.id);  // its end got lost
        return Press(pointer);
    }
    if (found == _touches.end()) {
        if (pointer.id == Pointer::KMouse)
            Hover(pointer.id, {pointer.id, pointer.position}, HitTest::At(pointer.position));
        return;
    }
    Touch& touch = found->second.touch;
    touch.delta = pointer.position - touch.position;
    touch.position = pointer.position;
    // A release at a new place is a move first, so a drag gets its last step, or even its
    // beginning, before it ends.
    if (touch.delta != Vec2(0)) Move(found->second);
    if (pointer.change == Pointer::Change::Released) Release(pointer.id);
}

void Input::Press(const Pointer& pointer) {
    auto hit = HitTest::At(pointer.position);
    State state;
    state.touch = {pointer.id, pointer.position, Vec2(0), pointer.position, hit};
    state.press = NearestThatHears(hit, TouchHandler::Presses);
    state.click = NearestThatHears(hit, TouchHandler::Clicks);
    state.drag = NearestThatHears(hit, TouchHandler::Drags);
    _touches[pointer.id] = state;
    Hover(pointer.id, state.touch, hit);
    Tell(state.press, TouchHandler::Presses, &TouchHandler::OnPress, state.touch);
}

void Input::Move(State& state) {
    const Touch touch = state.touch;
    Hover(touch.id, touch, HitTest::At(touch.position));
    // The way is measured from where the press began, not from the last event: with a shorter side
    // of 1080, a drag begins 16.2 away. Without a widget that hears drags none begins, and even a
    // long way still ends as a tap.
    auto size = Screen::Size();
    if (!state.isDragging && state.drag &&
        glm::length(touch.position - touch.start) >= KDragBegins * std::min(size.x, size.y))
        BeginDrag(state);
    else if (state.isDragging)
        Tell(state.drag, TouchHandler::Drags, &TouchHandler::OnDrag, touch);
}

void Input::BeginDrag(State& state) {
    state.isDragging = true;
    // Handlers may change the state, so from the first notice on only these copies are read.
    const Touch touch = state.touch;
    const auto drag = state.drag;
    // Another widget that was pressed is let go as the drag takes over. Clearing the entry keeps
    // Release from telling it a second time; a widget that hears both stays pressed until then.
    if (state.press != drag)
        Tell(std::exchange(state.press, nullptr), TouchHandler::Presses, &TouchHandler::OnRelease,
             touch, To::All);
    Tell(drag, TouchHandler::Drags, &TouchHandler::OnBeginDrag, touch);
    Tell(drag, TouchHandler::Drags, &TouchHandler::OnDrag, touch);
}

void Input::Release(int id) {
    // The id must be known, as it is for both calls in Handle. The state is copied and erased
    // before any notice, so handlers already find this touch gone from Touches.
    State state = _touches[id];
    _touches.erase(id);
    const Touch& touch = state.touch;
    Tell(state.press, TouchHandler::Presses, &TouchHandler::OnRelease, touch, To::All);
    if (state.isDragging) {
        Tell(state.drag, TouchHandler::Drags, &TouchHandler::OnEndDrag, touch, To::All);
    } else {
        // Before the click: what a click opens must not take the same tap for one beside it.
        tapped.Post(touch.position);
        // The widget is looked up again, after the tap was posted: a click counts only if the same
        // one as at the press still lies there.
        if (state.click && WhoIsClicked(touch.position) == state.click)
            Tell(state.click, TouchHandler::Clicks, &TouchHandler::OnClick, touch);
    }
    // A lifted finger is no longer over anything, while the mouse goes on hovering.
    if (id != Pointer::KMouse) Hover(id, touch, nullptr);
}

// Exits are told from the innermost node outwards, then entries from the outermost inwards.
void Input::Hover(int id, const Touch& touch, const Ref<Node>& over) {
    std::vector<Ref<Node>> now;
    for (auto node = over; node; node = node->Parent())
        if (Hears(*node, TouchHandler::Hovers)) now.push_back(node);
    // The new list is stored before anybody is told. Nodes in both lists hear nothing, so moving
    // from a child to its parent only tells the child of an exit.
    auto before = std::exchange(_hovered[id], now);
    auto has = [](const std::vector<Ref<Node>>& all, const Ref<Node>& one) {
        return std::find(all.begin(), all.end(), one) != all.end();
    };
    for (auto& node : before)
        if (!has(now, node))
            Tell(node, TouchHandler::Hovers, &TouchHandler::OnExit, touch, To::All);
    for (size_t i = now.size(); i-- > 0;)
        if (!has(before, now[i])) Tell(now[i], TouchHandler::Hovers, &TouchHandler::OnEnter, touch);
    // Hover runs for fingers too, and their entries would pile up if empty ones were kept.
    if (now.empty()) _hovered.erase(id);
}

void Input::HandleWheel(Vec2 position, Vec2 steps) {
    auto node = NearestThatHears(HitTest::At(position), TouchHandler::Wheel);
    Tell(node, TouchHandler::Wheel, &TouchHandler::OnWheel, {Pointer::KMouse, position},
         To::Running, steps);
}

void Input::HandleKey(Key key, bool isDown) {
    if (key != Key::Back) {
        if (isDown) keyPressed.Post(key);
        return;
    }
    // The exchange gives the state before this event: down, down, up, down posts at the first and
    // the last, as the second finds the key already held.
    if (std::exchange(_isBackDown, isDown) || !isDown) return;
    back.Post();
}

void Input::HandleText(std::string_view text) {
    textTyped.Post(text);
}

void Input::HandleLetter(char letter) {
    letterPressed.Post(letter);
}

}  // namespace engine
