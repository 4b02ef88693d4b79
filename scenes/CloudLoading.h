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
    void LoadSceneBehindClouds(engine::Callback<> do_before_change, std::string scene_name);

    // What moves them now; the battle that takes them away keeps its own here.
    engine::Tween cloudRiseTween;

 private:
    engine::Routine LoadSceneBehindCloudsRoutine(engine::Callback<> do_before_change,
                                                 std::string scene_name);
};

}  // namespace scenes
