#pragma once

#include <functional>

#include "engine/core/Routine.h"

namespace resources {

// Work that would hold up the frames: it runs on a thread of its own while the routine waits. What
// it throws reaches the routine.
engine::Routine InBackground(std::function<void()> work);

}  // namespace resources
