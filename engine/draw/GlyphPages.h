#pragma once

#include <cstdint>
#include <vector>

#include "engine/core/Math.h"
#include "engine/draw/Texture.h"

namespace engine {

// The textures into which letters of all fonts and sizes are drawn, so that texts share batches.
class GlyphPages {
 public:
    struct Place {
        TextureRef texture;
        Rect uv;
    };
    // Coverage rows from the top; an empty line is kept around them.
    static Place Add(int width, int height, const uint8_t* coverage, int bytesInRow);

    static size_t Count();
    // New letters go to new textures; the old ones live as long as somebody draws with them.
    static void Drop();
};

}  // namespace engine
