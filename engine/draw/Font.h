#pragma once

#include <memory>
#include <string_view>

#include "engine/core/Math.h"
#include "engine/draw/Texture.h"

namespace engine {

// A typeface whose glyphs are drawn into textures when first used. Metrics work without display.
class Font {
 public:
    struct Glyph {
        float advance = 0;  // for size 1
        Rect box;           // for size 1, from the baseline; empty for a blank
        Rect uv;            // 0 to 1, y from the top
        TextureRef texture;
        Rect outlineBox, outlineUv;  // the same letter grown by the outline
        TextureRef outlineTexture;
    };
    virtual ~Font() = default;

    virtual float Ascent() const = 0;      // for size 1
    virtual float LineHeight() const = 0;  // for size 1
    virtual float Advance(char32_t letter) const = 0;
    // What two neighbours stand nearer to each other (below 0) or further apart, for size 1.
    virtual float Between(char32_t /*before*/, char32_t /*after*/) const { return 0; }
    // Drawn at about this size in pixels. The outline is the width of a pen that follows the edge
    // of the letter (half of it shows outside), as a part of the size; 0 for none.
    virtual const Glyph& Get(char32_t letter, float pixelSize, float outline) = 0;
    virtual void DropGlyphs() {}
};
using FontRef = std::shared_ptr<Font>;

class Fonts {
 public:
    // By role and language: "Sans", "SansRegular" or "Serif", and "en", "cn", "tw", "ja" or "kr",
    // which take the regional cut of the letters.
    // A font that can't be read is one line in the log; its letters have widths and show nothing.
    static FontRef Get(std::string_view face, std::string_view language);

    // Between frames: forgets all drawn letters once they fill many textures. Those that still show
    // stay until their texts change.
    static void FreeMemory();
};

}  // namespace engine
