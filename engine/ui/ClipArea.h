#pragma once

#include "engine/ui/WidgetPart.h"

namespace engine {

// What lies in both; without width or height where they don't meet.
Rect Overlap(const Rect& one, const Rect& other);

// Nothing below shows or takes taps outside this widget's rectangle.
class ClipArea : public WidgetPart {
 public:
    // What remains of a rectangle of the screen.
    Rect Cut(const Rect& clip) const;

    void OnEnable() override { GetWidget()._clip = this; }
    void OnDisable() override { GetWidget()._clip = nullptr; }
};

}  // namespace engine
