#pragma once

#include <string>

#include "engine/core/Callback.h"
#include "engine/tween/Tween.h"
#include "engine/ui/WidgetPart.h"

namespace scenes {

// Clouds that cover the screen while the scene behind them changes.
class CloudLoading : public engine::WidgetPart {
 public:
    // They fade in and rise; what follows is told then.
    void Cover(double seconds, double rise, engine::Callback<> covered);
    void Clear();
    void FlyAway();  // up and out of sight
    void LoadSceneBehindClouds(engine::Callback<> do_before_change, std::string scene_name);

    engine::Tween cloudRiseTween;  // what moves them now

 private:
    engine::Routine LoadSceneBehindCloudsRoutine(engine::Callback<> do_before_change,
                                                 std::string scene_name);
};

}  // namespace scenes
