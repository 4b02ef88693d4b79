#pragma once

#include <cstdint>
#include <functional>
#include <optional>
#include <vector>

#include "engine/core/Math.h"

namespace spare {

// Draws a shore for a water surface: a square grey picture, white where the ground is as high as
// the water, black where it lies far above or below, with soft edges.
struct WaterDepth {
    int textureSize = 512;
    float maxDeltaHeight = 0.01f;  // from here on it is black
    float maxHeightColor = 1;
    float powHeightStrength = 0, powHeightColor = 1;  // darken what isn't quite white
    int blurRadius = 15, blurIterations = 4;

    // The ground's height at a place, above the water's; none where there is no ground.
    using Ground = std::function<std::optional<float>(float x, float z)>;

    // A byte for each pixel, rows of rising z.
    std::vector<uint8_t> Bake(const engine::Rect& area, const Ground& heightAt) const;
};

}  // namespace spare
