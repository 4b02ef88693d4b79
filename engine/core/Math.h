#pragma once

#include <glm/ext/quaternion_float.hpp>
#include <glm/mat4x4.hpp>
#include <glm/vec2.hpp>
#include <glm/vec3.hpp>
#include <glm/vec4.hpp>
#include <string_view>

// Axes: X right, Y up, Z forward. Angles are degrees; yaw 0 faces +Z and positive yaw turns +Z
// towards +X; positive turns about Z are counter-clockwise on the screen.
namespace engine {

using Vec2 = glm::vec2;
using Vec3 = glm::vec3;
using Vec4 = glm::vec4;
using Mat4 = glm::mat4;
using Quat = glm::quat;

struct Color {
    float r = 1, g = 1, b = 1, a = 1;
    bool operator==(const Color&) const = default;
};

// "#RRGGBB" or "#RRGGBBAA"; throws Error for anything else.
Color ParseColor(std::string_view text);

// An axis-aligned rectangle with its lower left corner at x, y. A point on an edge is inside.
struct Rect {
    float x = 0, y = 0, width = 0, height = 0;

    float Right() const { return x + width; }
    float Top() const { return y + height; }
    Vec2 Center() const { return {x + width / 2, y + height / 2}; }
    Vec2 Size() const { return {width, height}; }
    bool Contains(Vec2 p) const { return p.x >= x && p.x <= Right() && p.y >= y && p.y <= Top(); }
    bool operator==(const Rect&) const = default;
};

// Turns by the angles about Z first, then X, then Y.
Quat FromAngles(Vec3 degrees);
Vec3 ToAngles(const Quat& rotation);
// The turn that makes +Z face the direction, with Y up.
Quat LookRotation(Vec3 forward, Vec3 up = {0, 1, 0});

}  // namespace engine
