/*
 * Builds tweens and gives each one's run to the current Tweens, which plays it frame by frame.
 * Changes of a value end in Start, which wraps a getter, a setter and a target in a ValueRun;
 * shakes get a ShakeRun from MakeShake. From, Ease and Relative then look up the concrete kind of
 * that run and pass over an empty tween or a kind that they don't apply to.
 */
#include "engine/tween/Tween.h"

#include "engine/tween/ShakeRun.h"
#include "engine/tween/Tweens.h"
#include "engine/tween/ValueRun.h"

namespace engine {
namespace {

// Stored as x, y, z, w, while the constructor of Quat takes w first; ToRotation has to undo
// exactly this order.
TweenValue FromRotation(const Quat& q) {
    return Vec4(q.x, q.y, q.z, q.w);
}

Quat ToRotation(const TweenValue& value) {
    auto v = value.As<Vec4>();
    return Quat(v.w, v.x, v.y, v.z);
}

// Reading angles back gives 359.9999 for a hair below 0; that would be a whole turn to go.
Vec3 CleanAngles(Vec3 degrees) {
    // 359.9999 becomes about -0.0001, but 350 stays 350, so a Turn from there to 0 still goes back
    // through 350 degrees.
    for (int i = 0; i < 3; ++i)
        if (degrees[i] > 359.99f) degrees[i] -= 360;
    return degrees;
}

using Part = float Vec3::*;

// Tweens a single axis, chosen by a member pointer. The setter keeps a plain pointer to the node,
// which is also the run's owner: PlayTo checks that the owner still lives before it plays
// anything.
Tween MovePart(const TweenTarget& target, Part part, double to, double seconds) {
    return Tween::Value(
        target.node, [part](Node& node) { return node.LocalPosition().*part; },
        [node = target.node.Get(), part](float value) {
            // The position is read afresh at each step, so that a MoveX and a MoveY on one node,
            // or other code that moves it, don't overwrite each other's axes.
            Vec3 position = node->LocalPosition();
            position.*part = value;
            node->SetLocalPosition(position);
        },
        to, seconds);
}

Tween ScalePart(const TweenTarget& target, Part part, double to, double seconds) {
    return Tween::Value(
        target.node, [part](Node& node) { return node.LocalScale().*part; },
        [node = target.node.Get(), part](float value) {
            Vec3 scale = node->LocalScale();
            scale.*part = value;
            node->SetLocalScale(scale);
        },
        to, seconds);
}

}  // namespace

// Registers the run at once, with default settings; what is chained after it still counts, because
// the settings live in the run that Tweens shares.
Tween::Tween(std::shared_ptr<TweenRun> run) : TweenOptions(std::move(run)) {
    Tweens::Current().Add(_run);
}

Tween Tween::Start(const Tracked* owner, GetValue get, SetValue set, const TweenValue& to,
                   double seconds) {
    return Tween(std::make_shared<ValueRun>(owner, std::move(get), std::move(set), to, seconds));
}

Tween Tween::Move(const TweenTarget& target, const Vec3& to, double seconds) {
    return Value(target.node, &Node::LocalPosition, &Node::SetLocalPosition, to, seconds);
}

Tween Tween::MoveX(const TweenTarget& target, double to, double seconds) {
    return MovePart(target, &Vec3::x, to, seconds);
}

Tween Tween::MoveY(const TweenTarget& target, double to, double seconds) {
    return MovePart(target, &Vec3::y, to, seconds);
}

Tween Tween::MoveWorld(const TweenTarget& target, const Vec3& to, double seconds) {
    return Value(target.node, &Node::Position, &Node::SetPosition, to, seconds);
}

// Goes by quaternion rather than by angles, with both ends packed into a Vec4. Start is called
// directly because the getter and setter already speak TweenValue.
Tween Tween::Rotate(const TweenTarget& target, const Vec3& degrees, double seconds) {
    auto node = &*target.node;
    auto tween = Start(
        node, [node] { return FromRotation(node->LocalRotation()); },
        [node](const TweenValue& value) { node->SetLocalRotation(ToRotation(value)); },
        FromRotation(FromAngles(degrees)), seconds);
    // The cast holds because Start makes nothing but a ValueRun. The flag also tells From to read
    // its start as angles.
    static_cast<ValueRun&>(*tween._run).isRotation = true;
    return tween;
}

// Blends the three angles as plain numbers, so whole turns count: from 0 to -2160 passes through
// all six. CleanAngles keeps a start just below 0 from adding a seventh.
Tween Tween::Turn(const TweenTarget& target, const Vec3& degrees, double seconds) {
    return Value(
        target.node, [](Node& node) { return CleanAngles(node.LocalAngles()); },
        &Node::SetLocalAngles, degrees, seconds);
}

Tween Tween::Scale(const TweenTarget& target, const TweenValue& to, double seconds) {
    // The typed pointer settles on the form that takes a Vec3, and Giver then asks the value for a
    // Vec3. A single number such as 0.8 fills all parts of a TweenValue and so gives 0.8 on each
    // axis.
    void (Node::*set)(const Vec3&) = &Node::SetLocalScale;
    return Value(target.node, &Node::LocalScale, set, to, seconds);
}

Tween Tween::ScaleX(const TweenTarget& target, double to, double seconds) {
    return ScalePart(target, &Vec3::x, to, seconds);
}

// Sets up the run before it is wrapped in a Tween, and thus before Tweens knows of it. The easing
// stays at the run's default until Ease is called.
static std::shared_ptr<ShakeRun> MakeShake(const Ref<Node>& node, ShakenPlace::Kind kind,
                                           double seconds, const Vec3& strength, double vibration,
                                           double randomness) {
    auto shake = std::make_shared<ShakeRun>(node, kind, seconds);
    shake->strength = strength;
    shake->vibration = vibration;
    shake->randomness = randomness;
    return shake;
}

Tween Tween::Shake(const TweenTarget& target, double seconds, const Vec3& strength,
                   double vibration, double randomness) {
    return Tween(MakeShake(target.node, ShakenPlace::Kind::Position, seconds, strength, vibration,
                           randomness));
}

Tween Tween::Shake(const TweenTarget& target, double seconds, double strength, double vibration,
                   double randomness) {
    // One strength swings x and y alike; the 0 keeps the node's depth still.
    return Shake(target, seconds, Vec3(strength, strength, 0), vibration, randomness);
}

Tween Tween::ShakeRotation(const TweenTarget& target, double seconds, const Vec3& degrees,
                           double vibration, double randomness) {
    return Tween(MakeShake(target.node, ShakenPlace::Kind::Rotation, seconds, degrees, vibration,
                           randomness));
}

Tween Tween::ShakeRotation(const TweenTarget& target, double seconds, double degrees,
                           double vibration, double randomness) {
    // One number of degrees swings about z only, which keeps flat things in their plane.
    return ShakeRotation(target, seconds, Vec3(0, 0, degrees), vibration, randomness);
}

Tween& Tween::From(const TweenValue& start) {
    // A rotation takes its start as three angles, as Rotate does its target, and keeps it as a
    // quaternion; other values are stored as given.
    if (auto run = dynamic_cast<ValueRun*>(_run.get()))
        run->from = run->isRotation ? FromRotation(FromAngles(start.As<Vec3>())) : start;
    return *this;
}

Tween& Tween::Ease(Easing easing) {
    // A run is of one kind, so at most one of these casts succeeds. In a shake the easing shapes
    // the way between two turning points, not the whole course.
    if (auto run = dynamic_cast<ValueRun*>(_run.get())) run->easing = easing;
    if (auto run = dynamic_cast<ShakeRun*>(_run.get())) run->easing = easing;
    return *this;
}

Tween& Tween::Relative() {
    if (auto run = dynamic_cast<ValueRun*>(_run.get())) run->isRelative = true;
    return *this;
}

void Tween::StopAll(std::string_view id) {
    Tweens::Current().Stop(id);
}

}  // namespace engine
