#include "engine/tween/ValueRun.h"

#include <glm/ext/quaternion_common.hpp>
#include <glm/ext/quaternion_double.hpp>

namespace engine {
namespace {

glm::dquat ToRotation(const TweenValue& value) {
    auto& p = value.parts;
    return glm::dquat(p.w, p.x, p.y, p.z);
}

TweenValue FromRotation(const glm::dquat& q) {
    return TweenValue(glm::dvec4(q.x, q.y, q.z, q.w));
}

}  // namespace

// A given start shows at once, so that what pops in later isn't seen before. A step of a sequence
// has no say until its time comes.
void ValueRun::Await() {
    if (from && !IsStep()) Try([this] { _set(*from); });
}

void ValueRun::BeginPass() {
    Try([this] { _start = from ? *from : _get(); });
    _end = Target();
}

TweenValue ValueRun::Target() const {
    if (!isRelative) return to;
    if (isRotation) return FromRotation(ToRotation(_start) * ToRotation(to));
    return TweenValue(_start.parts + to.parts);
}

void ValueRun::ShowPass(double time) {
    TweenValue value = Between(seconds > 0 ? Eased(easing, time / seconds) : 1);
    Try([this, &value] { _set(value); });
}

TweenValue ValueRun::Between(double way) const {
    if (way == 0) return _start;
    if (way == 1) return _end;
    if (isRotation) return FromRotation(glm::slerp(ToRotation(_start), ToRotation(_end), way));
    return TweenValue(_start.parts + (_end.parts - _start.parts) * way);
}

}  // namespace engine
