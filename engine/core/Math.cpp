/*
 * Converts between angles in degrees and quaternions, and builds the turn that faces a direction.
 * ToAngles reads its angles from the matrix that the order Y * X * Z in FromAngles yields, so the
 * two must change together.
 */
#include "engine/core/Math.h"

#include <glm/ext/quaternion_trigonometric.hpp>
#include <glm/geometric.hpp>
#include <glm/gtc/quaternion.hpp>
#include <glm/trigonometric.hpp>

#include "engine/core/Values.h"

namespace engine {

Quat FromAngles(Vec3 degrees) {
    Vec3 r = glm::radians(degrees);
    return glm::angleAxis(r.y, Vec3(0, 1, 0)) * glm::angleAxis(r.x, Vec3(1, 0, 0)) *
           glm::angleAxis(r.z, Vec3(0, 0, 1));
}

Vec3 ToAngles(const Quat& q) {
    Mat4 m = glm::mat4_cast(q);  // m[column][row]
    // Rounding can push the sine just past 1, where asin gives NaN.
    float sinX = glm::clamp(-m[2][1], -1.f, 1.f);
    Vec3 angles;
    angles.x = std::asin(sinX);
    if (std::abs(sinX) < 0.99999f) {
        angles.y = std::atan2(m[2][0], m[2][2]);
        angles.z = std::atan2(m[0][1], m[1][1]);
    } else {  // straight up or down: all of the turn is yaw
        angles.y = std::atan2(-m[0][2], m[0][0]);
        angles.z = 0;
    }
    angles = glm::degrees(angles);
    // Negative angles come out as their positive equals: -30 becomes 330.
    for (int i = 0; i < 3; ++i)
        if (angles[i] < 0) angles[i] += 360;
    return angles;
}

Quat LookRotation(Vec3 forward, Vec3 up) {
    if (glm::dot(forward, forward) < 1e-12f) return {1, 0, 0, 0};
    forward = glm::normalize(forward);
    Vec3 right = glm::cross(up, forward);
    // With up along forward the cross product vanishes, so X serves as right.
    if (glm::dot(right, right) < 1e-12f) right = Vec3(1, 0, 0);
    right = glm::normalize(right);
    return glm::quat_cast(glm::mat3(right, glm::cross(forward, right), forward));
}

Color ParseColor(std::string_view text) {
    return ParseValue<Color>(text);
}

}  // namespace engine
