#pragma once

#include "battle/CameraController.h"

namespace battle {

// From where a view sees the place that the rig follows, in the rig's own directions.
struct Pose {
    engine::Vec3 position{0}, angles{0};
    float counters = 0;  // that hang below the clock: pets fly below them
};

const Pose& PoseOf(CameraMode view);

// As the player has chosen.
CameraMode ViewOfWaves();

}  // namespace battle
