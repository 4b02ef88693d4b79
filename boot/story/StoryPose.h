#pragma once

#include <string>

#include "engine/core/Component.h"

namespace boot {

// What a figure of the story does while its page is shown: it runs for some seconds, rejoices all
// the time, attacks or casts its skill over and over, or just stands there.
//     <StoryPose state="Run" after="2.5" seconds="1"/>
class StoryPose : public engine::Component {
 public:
    void SetState(const std::string& state) { _state = state; }
    void SetAfter(float seconds) { _after = seconds; }
    void SetSeconds(float seconds) { _seconds = seconds; }
    void OnEnable() override { RunWhileShown(Act()); }

 private:
    engine::Routine Act();

    std::string _state;
    float _after = 0, _seconds = 0;
};

}  // namespace boot
