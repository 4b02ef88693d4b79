#pragma once

#include "engine/core/Component.h"

namespace resources {

// Puts the light on its node out, a picture of a glow, while the camera is far.
class VertexLightLod : public engine::Component {
 public:
    float MaxLength = 50;

    void OnStart() override;

 private:
    void TestView();

    engine::Ref<engine::Node> CamTransform;
};

}  // namespace resources
