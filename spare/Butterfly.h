#pragma once

#include <string>
#include <vector>

#include "engine/core/Node.h"

namespace spare {

// Small animals that wander about in a box around the node.
class Butterfly : public engine::Component {
 public:
    engine::Vec3 zoneSize{1};
    std::string butterflyObjects;  // their templates, with spaces between
    int butterflyCount = 0;
    float maxSpeed = 1, arrivalRadius = 0.2f;

    void OnStart() override;
    void OnUpdate() override;

 private:
    struct Flyer {
        engine::Ref<engine::Node> node;
        engine::Vec3 target;
    };
    engine::Vec3 GetRandomTarget() const;
    void Seek(Flyer& flyer) const;

    std::vector<Flyer> _flyers;
};

}  // namespace spare
