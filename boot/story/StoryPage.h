#pragma once

#include <string>

#include "engine/core/Component.h"

namespace boot {

// A page of the story, with its sounds and their times.
//     <StoryPage sounds="UISynopsis_opendoor 0 UISynopsis_boots 2"/>
class StoryPage : public engine::Component {
 public:
    void SetSounds(const std::string& sounds) { _sounds = sounds; }
    void OnEnable() override;

 private:
    std::string _sounds;
};

}  // namespace boot
