#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Signal.h"

namespace engine {

// How much the device is asked to draw.
struct Quality {
    std::string name;
    float particles = 1;  // the part of them that comes

    static const Quality& Current();
    // An unknown name is one line in the log and changes nothing.
    static void Choose(std::string_view name);
    static Signal<>& Changed();
    // The levels of the program; the first one is current until another is chosen.
    static void SetAll(std::vector<Quality> levels);
};

}  // namespace engine
