#pragma once

#include "engine/core/Component.h"

namespace ui {

// What a stage brings in five seconds: gold, experience, points. Without another one it is the
// stage on which the squad idles.
//     <use template="UIForm/IdleRates" at="0 100"/>
class IdleRates : public engine::Component {
 public:
    void SetStage(int32_t copy);
    void OnEnable() override;

 private:
    void Show(int32_t copy);
    int32_t _copy = 0;
};

}  // namespace ui
