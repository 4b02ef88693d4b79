#pragma once

#include <functional>
#include <vector>

namespace spare {

// Where the player can go from CityUI.
struct Way {
    const char* label;  // the key of its text
    std::function<void()> go;

    static const std::vector<Way>& All();
};

}  // namespace spare
