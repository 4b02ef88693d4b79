#pragma once

#include <string>

#include "engine/core/Component.h"

namespace boot {

// What a figure of the story does while its page is shown, over and over.
class StoryPose : public engine::Component {
 public:
    void SetState(const std::string& state) { _state = state; }
    void OnEnable() override { RunWhileShown(Repeat()); }

 private:
    engine::Routine Repeat();

    std::string _state;
};

}  // namespace boot
