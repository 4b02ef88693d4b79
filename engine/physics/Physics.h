#pragma once

#include <optional>
#include <vector>

#include "engine/core/Engine.h"
#include "engine/physics/Body.h"

namespace engine {

class TouchArea;
class Trigger;

// Who touches whom. Nothing falls or is pushed: code moves the bodies.
class Physics final : public System {
 public:
    Physics();
    static Physics& Current() { return Engine::Current().Use<Physics>(); }

    struct Hit {
        Ref<Body> body;
        Vec3 point;
        float distance;
    };
    // The first body that a ray meets; one that it begins in doesn't count.
    std::optional<Hit> Cast(const Vec3& from, const Vec3& direction, float distance,
                            uint32_t layers = Layers::KEverything) const;
    // Every body that a ball touches on its way.
    std::vector<Ref<Body>> Sweep(const Vec3& from, const Vec3& to, float radius,
                                 uint32_t layers = Layers::KEverything) const;

    // Nodes of these two layers, which may be the same, pass through each other from now on.
    void Ignore(int layer, int other);
    bool AreIgnored(int layer, int other) const { return _ignored[layer] >> other & 1; }

    // Triggers and areas report what they touch, as in each fixed step.
    void Step();

 private:
    friend class Body;
    friend class Trigger;
    friend class TouchArea;
    void Add(Ref<Body> body) { _bodies.push_back(body); }
    void Add(Ref<Trigger> trigger) { _triggers.push_back(trigger); }
    void Add(Ref<TouchArea> area) { _areas.push_back(area); }

    std::vector<Ref<Body>> _bodies;
    std::vector<Ref<Trigger>> _triggers;
    std::vector<Ref<TouchArea>> _areas;
    uint32_t _ignored[32] = {};
};

}  // namespace engine
