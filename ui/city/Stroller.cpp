/*
 * Walks a figure back and forth between where it was placed and _to while it is shown, with a rest
 * at either end.
 */
#include "ui/city/Stroller.h"

#include "engine/animation/Actor.h"
#include "engine/puppet/Puppet.h"

namespace ui {

using namespace engine;

COMPONENT(Stroller) {
    it.Has("to", &Stroller::SetTo);
}

void Stroller::OnCreate() {
    _home = Host().LocalPosition();
}

Routine Stroller::Stroll() {
    constexpr double KPace = 2, KRest = 3;
    const auto actor = Need<Actor>("");
    for (Vec3 goal = _to;; goal = goal == _to ? _home : _to) {
        // Measured from where the figure is now, since hiding the town may have stopped it
        // halfway.
        const Vec3 way = goal - Host().LocalPosition();
        // The tween and the wait share this time, so the walking ends on arrival: 9 units take 4.5
        // seconds.
        const double seconds = glm::length(way) / KPace;
        Need<Puppet>("")->SetFacing(way.x > 0 ? Puppet::Facing::Right : Puppet::Facing::Left);
        actor->Set("Speed", 1.f);
        _walk.Stop();  // the one from before the town was left
        _walk = Tween::Move(this, goal, seconds).Ease(Easing::Linear);
        co_await Seconds(seconds);
        actor->Set("Speed", 0.f);
        co_await Seconds(KRest);
    }
}

}  // namespace ui
