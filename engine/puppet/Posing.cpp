/*
 * Turns a plan and a pose into one transform for each worn part. Choose puts at most one part on a
 * joint, PlaceJoints then walks the joints with parents first, and Arrange multiplies each joint's
 * lay by that of the whole figure. The plan's y points down, and the whole lay flips it. PointOf
 * reads what the last Arrange left, including the pointer to the plan, which must still be alive.
 */
#include "engine/puppet/Posing.h"

#include <algorithm>
#include <cmath>

namespace engine {
namespace {

constexpr float KBelt = -110;        // the height about which a figure spins
constexpr float KHighestArm = -135;  // further up it would cover the face

Lay Turned(float degrees) {
    float angle = degrees * static_cast<float>(M_PI) / 180;
    float c = std::cos(angle), s = std::sin(angle);
    return {{c, s}, {-s, c}, {0, 0}};
}

Lay Moved(Vec2 by) {
    return {{1, 0}, {0, 1}, by};
}
Lay Scaled(float x, float y) {
    return {{x, 0}, {0, y}, {0, 0}};
}

Pose Standing(const PuppetPlan& plan, const Pose& pose) {
    Pose sum = pose;
    // Squash is a factor and not an offset, so the stance adds nothing to it.
    for (int move = 0; move < KMoveCount; ++move)
        if (move != static_cast<int>(Move::Squash)) sum.moves[move] += plan.stance.moves[move];
    sum[Move::Arm] = std::max(sum[Move::Arm], KHighestArm);
    return sum;
}

}  // namespace

Lay Lay::operator*(const Lay& inner) const {
    // The inner lay applies first, so in a chain of products the rightmost one acts first on a
    // point.
    return {right * inner.right.x + down * inner.right.y,
            right * inner.down.x + down * inner.down.y, (*this)(inner.origin)};
}

void Posing::Arrange(const PuppetPlan& plan, const Pose& pose, int stars, float trail,
                     bool isLeft) {
    _plan = &plan;
    _joints.assign(plan.joints.size(), {});
    Choose(pose, std::clamp(stars, 1, PuppetPlan::KMostStars));
    PlaceJoints(Standing(plan, pose), trail);

    float squash = pose[Move::Squash], size = plan.size;
    // Read it from the right: squash about the feet, spin about the belt, turn about the feet,
    // shift, then size, flip and side. A squash of 0.5 halves the height and doubles the width.
    _whole = Scaled(isLeft ? -size : size, -size) * Moved({pose[Move::X], pose[Move::Y]}) *
             Turned(pose[Move::Turn]) * Moved({0, KBelt}) * Turned(pose[Move::Spin]) *
             Moved({0, -KBelt}) * Scaled(1 / squash, squash);
    _worn.clear();
    for (auto& part : plan.parts) {
        auto& joint = _joints[part.joint];
        if (joint.part != &part) continue;
        _worn.push_back({&part, _whole * Moved(joint.at) * Turned(joint.angle) *
                                    Scaled(joint.width, joint.height)});
    }
}

// Stars decide what is worn, and a pose may swap it.
void Posing::Choose(const Pose& pose, int stars) {
    for (auto& part : _plan->parts) {
        const bool isAskedFor =
            part.name == pose.face || part.name == pose.string || part.name == pose.state;
        // A later part replaces an earlier one on the same joint, so a swap has to follow what it
        // replaces in the plan.
        if (part.isSwap ? isAskedFor : part.CanBeWorn(stars)) _joints[part.joint].part = &part;
    }
}

void Posing::PlaceJoints(const Pose& pose, float trail) {
    float lean = 0;
    for (size_t i = 0; i < _joints.size(); ++i) {
        auto& kind = _plan->joints[i];
        auto& joint = _joints[i];
        if (!joint.part) continue;
        Joint ground;
        auto& parent = kind.parent < 0 ? ground : _joints[kind.parent];
        Vec2 at = joint.part->at * Vec2(parent.width, parent.height);
        joint.at = parent.at + Turned(parent.angle)(at);

        bool isProp = kind.move == static_cast<int>(Move::Prop);
        joint.angle = isProp ? lean : parent.angle;  // a prop keeps its angle while the arm swings
        if (kind.move >= 0) joint.angle += kind.sign * pose.moves[kind.move];
        if (kind.trails) joint.angle += trail;
        joint.width = parent.width * joint.part->scale;
        // A negative scale mirrors the width alone: -0.8 under a parent of 1 gives width -0.8 and
        // height 0.8.
        joint.height = std::abs(joint.width);
        if (kind.move == static_cast<int>(Move::Arm)) joint.height *= 1 + pose[Move::Reach];
        if (kind.move == static_cast<int>(Move::Body)) lean = joint.angle;
    }
}

Vec2 Posing::PointOf(std::string_view place) const {
    int found = _plan->FindJoint(place);
    if (found < 0 || !_joints[found].part) found = _plan->FindJoint("body");
    return _whole(_joints[found].at);
}

}  // namespace engine
