#pragma once

#include <vector>

#include "engine/core/Engine.h"
#include "engine/draw/Visual.h"

namespace engine {

// Everything in the scenes that shows now.
class Visuals : public System {
 public:
    void Add(Visual* visual) { _all.push_back(visual); }
    void Remove(Visual* visual) { std::erase(_all, visual); }
    const std::vector<Visual*>& All() const { return _all; }

 private:
    std::vector<Visual*> _all;
};

}  // namespace engine
