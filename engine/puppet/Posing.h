#pragma once

#include <vector>

#include "engine/puppet/PuppetPlan.h"

namespace engine {

// Where something lies in the figure's plane: a point of its own becomes origin + x * right + y *
// down.
struct Lay {
    Vec2 right{1, 0}, down{0, 1}, origin{0};

    Vec2 operator()(Vec2 point) const { return origin + right * point.x + down * point.y; }
    Lay operator*(const Lay& inner) const;
};

// A puppet in a pose: what is worn, and where each joint is. X is right and Y is up, the feet stand
// at 0 0, in figure units of a hero; a figure that looks left is mirrored.
class Posing {
 public:
    struct Worn {
        const PuppetPlan::Part* part;
        Lay lay;
    };

    // Trail: degrees by which hair and cloth stay behind.
    void Arrange(const PuppetPlan& plan, const Pose& pose, int stars, float trail, bool isLeft);

    // From back to front.
    const std::vector<Worn>& Parts() const { return _worn; }
    // The pivot of a place; the belt of a figure that lacks it.
    Vec2 PointOf(std::string_view place) const;

 private:
    void Choose(const Pose& pose, int stars);
    void PlaceJoints(const Pose& pose, float trail);

    struct Joint {
        const PuppetPlan::Part* part = nullptr;
        Vec2 at{0};
        float angle = 0, width = 1, height = 1;
    };
    const PuppetPlan* _plan = nullptr;
    std::vector<Joint> _joints;
    std::vector<Worn> _worn;
    Lay _whole;
};

}  // namespace engine
