#pragma once

#include <vector>

#include "engine/core/Engine.h"
#include "engine/draw/Camera.h"

namespace engine {

// All cameras that run.
class Cameras : public System {
 public:
    void Add(Camera* camera) { _all.push_back(camera); }
    void Remove(Camera* camera) { std::erase(_all, camera); }
    // Those that draw into textures first, as others may show them.
    std::vector<Camera*>& InOrder();
    // Lets each paint what it sees, and tells which have. Where the interface covers the screen,
    // these are only those that draw into textures.
    std::vector<Camera*> Paint(bool isScreenCovered);

 private:
    std::vector<Camera*> _all;
};

}  // namespace engine
