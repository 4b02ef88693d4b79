#pragma once

#include "engine/core/Component.h"

namespace scenes {

// The overlay that takes all touches. A wait of less than a second shows nothing; then it darkens
// and an hourglass turns.
class LockScreenUI : public engine::Component {
 public:
    void OnCreate() override;
    void OnEnable() override;
    void OnUpdate() override;

 private:
    engine::Ref<engine::Node> imageMask, imageRotate;
};

}  // namespace scenes
