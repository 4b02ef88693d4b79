#pragma once

#include <functional>

#include "engine/core/Node.h"
#include "framework/UIType.h"

namespace framework {

// The animations with which forms open and close. They run on real time, whatever the battle's
// speed, and switch animated forms on and off.
class AnimationState {
 public:
    using Action = std::function<void(engine::Node&)>;

    // The action is called a while after the beginning: pooled objects go back with it.
    static void PlayAnim(engine::Node& object, AnimType type, const Action& action = {});
    static void PlayBackAnim(engine::Node& object, AnimType type);
    static void SetHideGo(double delay, engine::Node& object, const Action& action);
};

}  // namespace framework
