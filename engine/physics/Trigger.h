#pragma once

#include <optional>
#include <vector>

#include "engine/core/Signal.h"
#include "engine/physics/Body.h"

namespace engine {

// A ball that reports the solid bodies that come into it: a shot, a trap. It looks along the whole
// way since the last physics step, so nothing is too fast for it. Each body is reported once as it
// enters, also one that was inside from the start; other triggers never are.
class Trigger final : public Component {
 public:
    float radius = 0.5f;
    Vec3 center{0};
    Signal<const Ref<Body>&> entered;

    // Passes through this body from now on.
    void Ignore(const Ref<Body>& body) { _ignored.push_back(body); }

    void OnCreate() override;
    void OnEnable() override;

 private:
    friend class Physics;
    void Look(const std::vector<Ref<Body>>& bodies);
    bool MayTouch(const Body& body) const;

    std::vector<Ref<Body>> _ignored, _inside;
    std::optional<Vec3> _lastCenter;
};

}  // namespace engine
