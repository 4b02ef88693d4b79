#pragma once

#include "engine/core/Signal.h"
#include "engine/ui/Pointer.h"
#include "engine/ui/WidgetPart.h"

namespace engine {

// Lets code hear the touches of any widget. It hears the kinds that somebody listens to; the others
// go to the nodes above.
class TouchListener : public WidgetPart, public TouchHandler {
 public:
    Signal<const Touch&> pressed, released, clicked, dragBegun, dragged, dragEnded, entered, exited;

    unsigned Hears() const override;
    void OnPress(const Touch& touch) override { pressed.Post(touch); }
    void OnRelease(const Touch& touch) override { released.Post(touch); }
    void OnClick(const Touch& touch) override { clicked.Post(touch); }
    void OnBeginDrag(const Touch& touch) override { dragBegun.Post(touch); }
    void OnDrag(const Touch& touch) override { dragged.Post(touch); }
    void OnEndDrag(const Touch& touch) override { dragEnded.Post(touch); }
    void OnEnter(const Touch& touch) override { entered.Post(touch); }
    void OnExit(const Touch& touch) override { exited.Post(touch); }
};

}  // namespace engine
