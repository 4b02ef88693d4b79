#pragma once

#include <vector>

#include "engine/draw/Visual.h"

namespace resources {

// Hides a group of scenery, everything below its node, while the viewer is far from its middle.
class SimpleCameraCull : public engine::Component {
 public:
    float Interval = 0.5f;  // seconds between two looks
    float MaxLength = 25;

    void OnStart() override;

 private:
    engine::Routine Watch();
    void TestView();

    engine::Ref<engine::Node> CamTransform;
    std::vector<engine::Ref<engine::Visual>> Renderers;
    engine::Vec3 CenterPos{0};
    bool _isHidden = false;
};

}  // namespace resources
