#pragma once

#include "engine/ui/Graphic.h"

namespace engine {

// Shows nothing and takes no taps, but tells that the pictures in its widget, which follow it, let
// nothing through: what they hide isn't drawn.
class Opaque final : public Graphic {
 public:
    Opaque() { SetTakesHits(false); }

 protected:
    void Fill(Shape& shape, float pixels) override;
};

}  // namespace engine
