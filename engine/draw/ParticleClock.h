#pragma once

#include <vector>

#include "engine/core/Engine.h"

namespace engine {

class Particles;

// Moves all particles that are shown, at their stage of the frame.
class ParticleClock : public System {
 public:
    ParticleClock();
    void Add(Particles* source) { _all.push_back(source); }
    void Remove(Particles* source) { std::erase(_all, source); }

 private:
    std::vector<Particles*> _all;
};

}  // namespace engine
