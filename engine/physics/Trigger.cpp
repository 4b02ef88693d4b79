/*
 * Sweeps a ball from its center in the last step to the present one, and posts the bodies that
 * weren't inside before. Physics gets each trigger on creation; enabling forgets the past, so that
 * bodies already inside count as new.
 */
#include "engine/physics/Trigger.h"

#include <algorithm>

#include "engine/physics/Physics.h"

namespace engine {

void Trigger::OnCreate() {
    Physics::Current().Add(this);
}

void Trigger::OnEnable() {
    _inside.clear();
    _lastCenter.reset();
}

bool Trigger::MayTouch(const Body& body) const {
    if (!body.IsRunning() || &body.Host() == &Host()) return false;
    if (Physics::Current().AreIgnored(Host().Layer(), body.Host().Layer())) return false;
    return std::find(_ignored.begin(), _ignored.end(), &body) == _ignored.end();
}

void Trigger::Look(const std::vector<Ref<Body>>& bodies) {
    Vec3 scale = glm::abs(Host().WorldScale());
    float reach = radius * std::max({scale.x, scale.y, scale.z});
    Vec3 now = Host().PointToWorld(center);
    // The first look after enabling has no past center: both ends are then the same, and the ball
    // is tested where it is.
    Segment way{_lastCenter.value_or(now), now};
    _lastCenter = now;

    std::vector<Ref<Body>> touched;
    for (auto& body : bodies)
        if (body && MayTouch(*body) && body->IsTouched(way, reach)) touched.push_back(body);

    auto before = std::exchange(_inside, touched);
    for (auto& body : touched) {
        if (!IsRunning()) return;
        if (body && std::find(before.begin(), before.end(), body) == before.end())
            entered.Post(body);
    }
}

COMPONENT(Trigger) {
    it.Has("radius", &Trigger::radius);
    it.Has("center", &Trigger::center);
}

}  // namespace engine
