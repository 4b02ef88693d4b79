#pragma once

#include <cstdint>
#include <vector>

#include "engine/core/Math.h"
#include "engine/core/Tracked.h"

union SDL_Event;

namespace engine {

// Passes on to the engine and its interface what the window's devices tell.
class DeviceEvents final : public Tracked {
 public:
    DeviceEvents();
    // The window's size in the units that events use; the screen's pixels may be finer.
    void Handle(const SDL_Event& event, Vec2 windowSize);

 private:
    int NumberOf(int64_t finger, bool isNew);

    static constexpr int64_t KFree = INT64_MIN;
    std::vector<int64_t> _fingers;
};

}  // namespace engine
