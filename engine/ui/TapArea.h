#pragma once

#include "engine/ui/Graphic.h"
#include "engine/ui/Pointer.h"

namespace engine {

// Shows nothing and takes the taps on its rectangle, for itself or for what is above it.
class TapArea : public Graphic {};

// Ends all touches: nothing behind or above it hears of them.
class Shield : public TapArea, public TouchHandler {
 public:
    unsigned Hears() const override { return Presses | Clicks | Drags | Wheel; }
};

}  // namespace engine
