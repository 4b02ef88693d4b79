#include "engine/ui/ClipArea.h"

#include <algorithm>

namespace engine {

COMPONENT(ClipArea) {}

Rect ClipArea::Cut(const Rect& clip) const {
    Rect own = GetWidget().ScreenArea();
    float x = std::max(clip.x, own.x), y = std::max(clip.y, own.y);
    return {x, y, std::max(0.f, std::min(clip.Right(), own.Right()) - x),
            std::max(0.f, std::min(clip.Top(), own.Top()) - y)};
}

}  // namespace engine
