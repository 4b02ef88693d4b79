#pragma once

#include <string>

#include "engine/core/Component.h"

namespace spare {

// Measures frames and memory for whoever reads it in a debugger; it draws nothing.
class Debugger : public engine::Component {
 public:
    float updateInterval = 0.5f;  // seconds that fps is the average of
    float fps = 0;
    std::string FPSAAA, memory;

    void OnStart() override { timeleft = updateInterval; }
    void OnUpdate() override;

 private:
    float accum = 0, frames = 0, timeleft = 0;
};

}  // namespace spare
