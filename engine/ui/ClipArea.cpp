/*
 * Cuts rectangles down to a widget's area on the screen.
 */
#include "engine/ui/ClipArea.h"

#include <algorithm>

namespace engine {

COMPONENT(ClipArea) {}

// Spans of 0 to 10 and 20 to 30 would overlap by 10 - 20 = -10; the outer max makes that 0.
Rect Overlap(const Rect& one, const Rect& other) {
    float x = std::max(one.x, other.x), y = std::max(one.y, other.y);
    return {x, y, std::max(0.f, std::min(one.Right(), other.Right()) - x),
            std::max(0.f, std::min(one.Top(), other.Top()) - y)};
}

Rect ClipArea::Cut(const Rect& clip) const {
    return Overlap(clip, GetWidget().ScreenArea());
}

}  // namespace engine
