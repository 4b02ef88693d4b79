#pragma once

#include "engine/core/Math.h"

namespace engine {

// How one camera sees the world.
struct View {
    Vec3 position{0}, right{1, 0, 0}, up{0, 1, 0}, forward{0, 0, 1};
    Mat4 toClip{1};            // X right, Y up, Z into the picture from -1 to 1
    Rect screen;               // where it draws, in pixels from the lower left
    bool endsAtEdges = false;  // nothing is seen beyond -1 and 1

    // Flat pictures lie in the plane of the camera, at the height that upright ones would have.
    Vec3 flatRight{1, 0, 0}, flatUp{0, 1, 0};

    bool operator==(const View&) const = default;

    float DepthOf(const Vec3& world) const;  // distance along the direction of sight
    // X and Y in pixels, Z the depth; behind the camera Z is below 0.
    Vec3 ToScreen(const Vec3& world) const;
    // How large a flat picture there appears; 0 behind the camera.
    float PixelsPerUnit(const Vec3& world) const;
};

}  // namespace engine
