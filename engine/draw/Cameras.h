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

    // While they are held, the screen keeps what they saw then; what they show goes on. The signs,
    // a node of the interface, are kept with it: hide them once that is done.
    void Hold(const Ref<Node>& signs = {}) {
        _areHeld = true;
        _signs = signs;
    }
    void Release() { _areHeld = _areKept = false; }
    bool AreHeld() const { return _areHeld; }
    const Ref<Node>& Signs() const { return _signs; }
    // The window's to tell.
    bool AreKept() const { return _areKept; }
    void SetKept(bool kept) { _areKept = kept; }

 private:
    std::vector<Camera*> _all;
    bool _areHeld = false, _areKept = false;
    Ref<Node> _signs;
};

}  // namespace engine
