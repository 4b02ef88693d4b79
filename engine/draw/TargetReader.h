#pragma once

#include <cstdint>
#include <vector>

#include "engine/core/FromAbove.h"
#include "engine/draw/Texture.h"

namespace engine {

// Reads what cameras have drawn into a texture.
class TargetReader : public FromAbove<TargetReader> {
 public:
    // RGBA rows from the top; none where nothing is drawn.
    virtual std::vector<uint8_t> Read(const TextureRef& /*target*/) { return {}; }
};

}  // namespace engine
