#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

// A picture that can be drawn. Its size is known in every mode; its pixels reach the graphics card
// only where there is one.
struct Texture {
    int width = 0, height = 0;
    std::string name;
    std::vector<uint8_t> pixels;  // RGBA rows from the top; emptied once uploaded
    bool isDirty = true;          // the drawing side uploads it before its next use
    uint32_t handle = 0;          // the drawing side's own
};
using TextureRef = std::shared_ptr<Texture>;

}  // namespace engine
