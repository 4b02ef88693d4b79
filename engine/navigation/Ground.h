#pragma once

#include <memory>

#include "engine/core/Component.h"
#include "engine/navigation/WalkMesh.h"

namespace engine {

// Makes all surfaces on this node and below it the ground that agents walk on, as they lie when it
// is first needed. Of several grounds the one shown last counts.
class Ground final : public Component {
 public:
    float walkerRadius = 0.4f;  // how far from its edges everybody stays

    // Null when one can walk nowhere.
    const std::shared_ptr<const WalkMesh>& Mesh();

    void OnEnable() override;
    void OnDisable() override;
    void OnStart() override { Mesh(); }

 private:
    std::shared_ptr<const WalkMesh> _mesh;
    bool _isKnown = false;
};

}  // namespace engine
