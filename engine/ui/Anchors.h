#pragma once

#include "engine/core/Values.h"

namespace engine {

// The part of the parent's rectangle that a widget hangs on, from 0, 0 (lower left) to 1, 1: a
// point, or a span that it stretches with.
struct Anchors {
    Vec2 low{0.5f}, high{0.5f};
    bool operator==(const Anchors&) const = default;
};

// "top-left" and the like for the nine points; "stretch" for the whole parent, "stretch-top" for
// its whole width at the top, "stretch-left" for its whole height on the left; or numbers: "x y"
// for a point, "x1 y1 x2 y2" for a span.
template <>
Anchors ParseValue(std::string_view text);

}  // namespace engine
