#pragma once

#include <string_view>
#include <utility>
#include <vector>

#include "engine/core/Math.h"

namespace engine {

// What a material can look like: a way of painting (a function in engine/gl/Paints.cpp) and the
// values that it starts with.
struct Look {
    std::string_view name;
    std::string_view paint;
    std::vector<std::pair<std::string_view, Vec4>> values;
    bool moves = false;  // by itself, with time

    static const std::vector<Look>& All();
    static int Find(std::string_view name);  // -1 when there is none
};

}  // namespace engine
