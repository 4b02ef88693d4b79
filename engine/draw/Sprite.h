#pragma once

#include <string_view>

#include "engine/core/Math.h"
#include "engine/draw/Texture.h"

namespace engine {

// A part of a texture, at the size that it has on the 1080-wide screen.
struct Sprite {
    TextureRef texture;
    Rect uv;           // 0 to 1; y from the top of the picture
    Vec2 size{0};      // reference units
    Vec4 border{0};    // left, bottom, right, top in reference units; 0 when not sliced
    std::string name;  // "Kit/frame"
    bool IsSliced() const { return border != Vec4(0); }
};
using SpriteRef = std::shared_ptr<const Sprite>;

// Sprites by "AtlasTag/name", from the baked atlases "atlas/<Tag>.txt" and ".png" among the assets.
class Sprites {
 public:
    // Loads the atlas when it is first asked for. A name that isn't there is one line in the log
    // and answers the plain mark for missing pictures.
    static SpriteRef Get(std::string_view tagAndName);
    static bool Has(std::string_view tagAndName);
    static void Clear();
};

}  // namespace engine
