#pragma once

#include <functional>

#include "engine/ui/Pointer.h"
#include "engine/ui/WidgetPart.h"

namespace spare {

// Reports the touches of any widget to plain callbacks, one for each kind:
//     EventTriggerListener::Get(*_card).onDrag = [this](const engine::Touch& touch) { ... };
// It hears the kinds that have a callback; the others go to the widgets above.
class EventTriggerListener : public engine::WidgetPart, public engine::TouchHandler {
 public:
    using VoidDelegate = std::function<void()>;
    using Delegate_ = std::function<void(const engine::Touch&)>;

    // The one that the node has, or a new one.
    static EventTriggerListener& Get(engine::Node& node) {
        return *node.GetOrAdd<EventTriggerListener>();
    }

    VoidDelegate onClick, onDown, onUp, onEnter, onExit;
    Delegate_ onDrag, onBeginDrag, onEndDrag;

    unsigned Hears() const override;
    void OnClick(const engine::Touch&) override { Call(onClick); }
    void OnPress(const engine::Touch&) override { Call(onDown); }
    void OnRelease(const engine::Touch&) override { Call(onUp); }
    void OnEnter(const engine::Touch&) override { Call(onEnter); }
    void OnExit(const engine::Touch&) override { Call(onExit); }
    void OnDrag(const engine::Touch& touch) override { Call(onDrag, touch); }
    void OnBeginDrag(const engine::Touch& touch) override { Call(onBeginDrag, touch); }
    void OnEndDrag(const engine::Touch& touch) override { Call(onEndDrag, touch); }

 private:
    // A copy is called: a callback may set another one or end this listener.
    template <class Function, class... Args>
    static void Call(Function callback, const Args&... args) {
        if (callback) callback(args...);
    }
};

}  // namespace spare
