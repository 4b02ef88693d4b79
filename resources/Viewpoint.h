#pragma once

#include <functional>

#include "engine/core/Node.h"

namespace resources {

// From where the player sees the scene: the main camera, or the unit that it follows.
struct Viewpoint {
    static engine::Ref<engine::Node> MainCamera();
    // Any unit of the battle. The battle fills this in; without one there is none.
    static inline std::function<engine::Ref<engine::Node>()> AnyUnit = [] { return nullptr; };

    // On the ground: heights don't count.
    static bool IsNear(const engine::Vec3& a, const engine::Vec3& b, float distance);
};

}  // namespace resources
