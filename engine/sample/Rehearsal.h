#pragma once

#include <string>

#include "engine/core/Component.h"

namespace engine {

// Lets the figure on its node do one thing again and again, with a rest in between.
class Rehearsal : public Component {
 public:
    void SetState(const std::string& state) { _state = state; }
    void SetRest(float seconds) { _rest = seconds; }

    void OnStart() override { Run(Repeat()); }

 private:
    Routine Repeat();

    std::string _state;
    float _rest = 0.6f;
};

}  // namespace engine
