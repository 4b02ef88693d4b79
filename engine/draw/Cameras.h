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
    // Those that draw on the screen.
    std::vector<const Camera*> OfScreen();

    // While they are held, the screen keeps what they have seen last; what they show goes on.
    bool AreHeld() const { return _areHeld; }
    void Hold(bool held) { _areHeld = held; }

 private:
    std::vector<Camera*> _all;
    bool _areHeld = false;
};

}  // namespace engine
