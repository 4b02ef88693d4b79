#pragma once

#include <stb/stb_truetype.h>

#include <string>
#include <unordered_map>

#include "engine/core/MappedFile.h"
#include "engine/draw/Font.h"

typedef struct FT_GlyphRec_* FT_Glyph;

namespace engine {

// A font that is read where its file lies: one with the letters of East Asia has 20 MB.
class FontFile : public Font {
 public:
    FontFile(const std::string& path, int faceIndex);  // throws Error naming the file

    float Ascent() const override { return _ascent; }
    float LineHeight() const override { return _lineHeight; }
    // What can't be read has no room if it is a sign or a picture, as emoji are, and shows as an
    // empty box if it is a letter of a script.
    bool Has(char32_t letter) const;
    float Advance(char32_t letter) const override;
    float Between(char32_t before, char32_t after) const override;
    const Glyph& Get(char32_t letter, float pixelSize, float outline) override;
    void DropGlyphs() override { _glyphs.clear(); }

 private:
    struct Shape {
        Rect box, uv;
        TextureRef texture;
    };
    int IndexOf(char32_t letter) const;
    bool IsLeftOut(char32_t letter) const;
    Shape Draw(char32_t letter, float pixelSize, float outline) const;
    static Shape Place(FT_Glyph glyph, float pixelSize);

    MappedFile _file;
    stbtt_fontinfo _face{};
    float _unit = 0;  // of the font, for size 1
    float _ascent = 0, _lineHeight = 0;
    mutable std::unordered_map<char32_t, float> _advances;
    mutable std::unordered_map<uint64_t, float> _between;
    std::unordered_map<uint64_t, Glyph> _glyphs;
};

}  // namespace engine
