#pragma once

#include <cstdint>
#include <initializer_list>
#include <string_view>

namespace engine {

// Nodes lie in one of 32 layers, which cameras, casts and bodies choose by mask. A layer is used by
// its name or by its number. 0 is "Default"; the other names get their numbers from 31 down as they
// are first asked for, so that the low numbers stay free for those who use them as such.
class Layers {
 public:
    static int Named(std::string_view name);  // "11" is the number 11
    static uint32_t Mask(std::initializer_list<std::string_view> names);
    static constexpr uint32_t KEverything = ~0u;
};

}  // namespace engine
