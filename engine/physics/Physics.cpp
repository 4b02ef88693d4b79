/*
 * Keeps the bodies, triggers and areas and answers casts and sweeps over the running bodies of the
 * wanted layers. Once per physics stage, Step clears out what is gone, lets the triggers look at
 * the bodies, and then places the areas and has them report.
 */
#include "engine/physics/Physics.h"

#include <glm/geometric.hpp>

#include "engine/physics/TouchArea.h"
#include "engine/physics/Trigger.h"

namespace engine {

Physics::Physics() {
    Engine::Current().At(Stage::Physics, this, [this] { Step(); });
}

std::optional<Physics::Hit> Physics::Cast(const Vec3& from, const Vec3& direction, float distance,
                                          uint32_t layers) const {
    std::optional<Hit> nearest;
    // A direction without length can't be normalized and hits nothing.
    if (glm::dot(direction, direction) <= 0) return nearest;
    Vec3 way = glm::normalize(direction);
    for (auto& body : _bodies) {
        // Each layer is one bit of the mask: layer 3 is wanted when layers has the 8 in it.
        if (!body || !body->IsRunning() || !(layers >> body->Host().Layer() & 1)) continue;
        auto hit = body->HitBy(from, way);
        if (!hit || *hit > distance) continue;
        // The reach shrinks to the hit, so later bodies count only if they are no farther away.
        distance = *hit;
        nearest = Hit{body, from + way * distance, distance};
    }
    return nearest;
}

std::vector<Ref<Body>> Physics::Sweep(const Vec3& from, const Vec3& to, float radius,
                                      uint32_t layers) const {
    std::vector<Ref<Body>> touched;
    for (auto& body : _bodies)
        if (body && body->IsRunning() && layers >> body->Host().Layer() & 1 &&
            body->IsTouched({from, to}, radius))
            touched.push_back(body);
    return touched;
}

void Physics::Ignore(int layer, int other) {
    // Entered for both, so the order of the two makes no difference. Layers go from 0 to 31, the
    // bits of the mask.
    _ignored[layer] |= 1u << other;
    _ignored[other] |= 1u << layer;
}

void Physics::Step() {
    Engine::Current().StartWaiting();
    std::erase_if(_bodies, [](auto& one) { return !one; });
    std::erase_if(_triggers, [](auto& one) { return !one; });
    std::erase_if(_areas, [](auto& one) { return !one; });

    // Callbacks may add and destroy: what is added now has its turn in the next step.
    auto bodies = _bodies;
    // Goes through a copy, since a callback may change the list. One destroyed by an earlier
    // callback is null by its turn, so each is checked again.
    for (auto& trigger : std::vector(_triggers))
        if (trigger && trigger->IsRunning()) trigger->Look(bodies);

    auto areas = _areas;
    // All are placed before the first reports, so that none is compared at its old place.
    for (auto& area : areas)
        if (area && area->IsRunning()) area->Place();
    for (auto& area : areas)
        if (area && area->IsRunning()) area->Report(areas);
}

}  // namespace engine
