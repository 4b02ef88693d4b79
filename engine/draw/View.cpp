/*
 * Turns world places into one camera's pixels and measures how far away and how large things there
 * appear.
 */
#include "engine/draw/View.h"

#include <glm/geometric.hpp>

namespace engine {

float View::DepthOf(const Vec3& world) const {
    return glm::dot(world - position, forward);
}

Vec3 View::ToScreen(const Vec3& world) const {
    Vec4 clip = toClip * Vec4(world, 1);
    // A place exactly level with the camera would divide by 0; this sends it very far off instead.
    float w = clip.w == 0 ? 1e-6f : clip.w;
    return {screen.x + (clip.x / w + 1) / 2 * screen.width,
            screen.y + (clip.y / w + 1) / 2 * screen.height, DepthOf(world)};
}

float View::PixelsPerUnit(const Vec3& world) const {
    const float w = (toClip * Vec4(world, 1)).w;
    if (w <= 0) return 0;
    // Clip space is 2 wide, hence the half: a flat unit of 0.5 in clip X on 1000 pixels at w 2
    // gives 125.
    return glm::length(Vec2(toClip * Vec4(flatRight, 0)) * screen.Size()) / 2 / w;
}

}  // namespace engine
