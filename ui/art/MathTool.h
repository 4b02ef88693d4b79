/*
 * Converts between a facing and the node's local y angle, and measures on the x and z axes,
 * leaving height out.
 */
#pragma once

#include "engine/core/Node.h"

namespace ui {

// Left and right, and distances on the ground plane.
class MathTool {
 public:
    // An angle of 0 counts as right, which matches FacingRight; the 180 of FacingLeft does not.
    static bool IsFacingRight(const engine::Node& node) { return node.LocalAngles().y <= 0; }
    static void FacingRight(engine::Node& node) { node.SetLocalAngles({0, 0, 0}); }
    static void FacingLeft(engine::Node& node) { node.SetLocalAngles({0, 180, 0}); }

    static engine::Vec2 GetVector2(const engine::Vec3& position) {
        return {position.x, position.z};
    }
    // From a to b and not normalized: GetDistance needs its length.
    static engine::Vec2 GetDirection(const engine::Node& a, const engine::Node& b) {
        return GetVector2(b.Position()) - GetVector2(a.Position());
    }
    static float GetDistance(const engine::Node& a, const engine::Node& b) {
        return glm::length(GetDirection(a, b));
    }
};

}  // namespace ui
