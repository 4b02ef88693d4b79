#pragma once

#include <vector>

#include "engine/core/Math.h"

namespace battle {

// A figure as a camera sees it: upright, always facing it.
struct Standing {
    engine::Vec3 foot{0};
    float halfWidth = 1, height = 3.4f;
};

// How a camera looks, and the part of its picture that is free for the figures.
struct Lens {
    engine::Quat rotation{1, 0, 0, 0};
    float fieldOfView = 60;           // from the lower to the upper edge
    engine::Vec2 screen{1080, 1920};  // all in units of the interface
    engine::Rect free;
    float nearest = 0;  // to what lies in the middle
};

// The screen cuts nobody at its sides.
bool AreWhole(const std::vector<Standing>& figures, const Lens& lens, const engine::Vec3& eye);

// From where all of them fit into the free part, as near as that can be.
engine::Vec3 PlaceToSee(const std::vector<Standing>& figures, const Lens& lens);

}  // namespace battle
