#pragma once

#include <cstdint>
#include <initializer_list>
#include <string_view>

namespace engine {

// Nodes lie in one of 32 layers, which cameras, casts and bodies choose by mask. Layers get their
// numbers in the order in which their names are first asked for; 0 is "Default".
class Layers {
 public:
    static int Named(std::string_view name);
    static std::string_view Name(int layer);
    static uint32_t Mask(std::initializer_list<std::string_view> names);
    static constexpr uint32_t KEverything = ~0u;
};

}  // namespace engine
