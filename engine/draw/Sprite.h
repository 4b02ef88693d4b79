#pragma once

#include <string_view>

#include "engine/core/Math.h"
#include "engine/draw/Texture.h"

namespace engine {

// A part of a texture, at the size that it has on the 1080-wide screen.
struct Sprite {
    TextureRef texture;
    Rect uv;           // 0 to 1; y from the top of the picture
    Vec2 size{0};      // reference units: its box, as layouts see it
    Vec4 outside{0};   // left, bottom, right, top: how far lines and shadow reach over the box
    Vec4 border{0};    // the same sides, from the edge of the picture; 0 when not sliced
    std::string name;  // "Kit/frame"

    bool IsSliced() const { return border != Vec4(0); }
    // The width of the whole picture for a height of 1.
    float Proportion() const {
        return (size.x + outside.x + outside.z) / (size.y + outside.y + outside.w);
    }
    // Where the whole picture goes when its box is that.
    Rect AreaAround(const Rect& box) const;
};
using SpriteRef = std::shared_ptr<const Sprite>;

// Sprites by "AtlasTag/name", from the baked atlases "atlas/<Tag>.txt" and ".pixels" among the
// assets; further pages are "<Tag>-2" and so on. A row has these, with tabs between, in pixels of
// the page but for the scale, which is pixels for one unit:
//     name  x  y  width  height  border: left bottom right top  scale  [outside: left bottom right
//     top]
class Sprites {
 public:
    // Loads the atlas when it is first asked for. A name that isn't there is one line in the log
    // and answers the plain mark for missing pictures.
    static SpriteRef Get(std::string_view tagAndName);
    static bool Has(std::string_view tagAndName);
    static void Clear();
};

}  // namespace engine
