#pragma once

#include <optional>
#include <string>
#include <unordered_map>

#include "engine/draw/Font.h"
#include "engine/draw/Kerning.h"

typedef struct FT_GlyphRec_* FT_Glyph;

namespace engine {

// A font read from a file.
class FontFile : public Font {
 public:
    FontFile(const std::string& path, int faceIndex);  // throws Error naming the file
    ~FontFile() override;

    float Ascent() const override { return _ascent; }
    float LineHeight() const override { return _lineHeight; }
    float Advance(char32_t letter) const override;
    float Between(char32_t before, char32_t after) const override {
        return _kerning->Between(before, after);
    }
    const Glyph& Get(char32_t letter, float pixelSize, float outline) override;
    void DropGlyphs() override { _glyphs.clear(); }

 private:
    struct Shape {
        Rect box, uv;
        TextureRef texture;
    };
    Shape Draw(char32_t letter, int quarters, float outline);
    static Shape Place(FT_Glyph glyph, float pixelSize);

    FT_Face _face = nullptr;
    int _quarters = 0;  // the size that the face is set to
    float _ascent = 0, _lineHeight = 0;
    mutable std::unordered_map<char32_t, float> _advances;
    mutable std::optional<Kerning> _kerning;
    std::unordered_map<uint64_t, Glyph> _glyphs;
};

}  // namespace engine
