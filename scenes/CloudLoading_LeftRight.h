#pragma once

#include "engine/core/Component.h"

namespace scenes {

// Clouds that close in from both sides while the battle moves on within its scene.
class CloudLoading_LeftRight : public engine::Component {
 public:
    void PlayCloudMergeForward();
    void ResetToInitialState();
};

}  // namespace scenes
