#pragma once

#include "engine/core/Component.h"

namespace ui {

// What the stage on which the squad idles brings in five seconds: gold, experience, points.
//     <use template="UIForm/IdleRates" at="0 100"/>
class IdleRates : public engine::Component {
 public:
    void OnEnable() override;
};

}  // namespace ui
