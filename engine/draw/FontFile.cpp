#include "engine/draw/FontFile.h"

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_ADVANCES_H
#include FT_GLYPH_H
#include FT_STROKER_H

#include <algorithm>
#include <cmath>

#include "engine/core/Error.h"
#include "engine/draw/GlyphPages.h"

namespace engine {
namespace {

FT_Library Library() {
    static FT_Library library = [] {
        FT_Library made = nullptr;
        if (FT_Init_FreeType(&made)) throw Error("the font library doesn't start");
        return made;
    }();
    return library;
}

FT_Stroker Pen(float width) {
    static FT_Stroker pen = [] {
        FT_Stroker made = nullptr;
        FT_Stroker_New(Library(), &made);
        return made;
    }();
    FT_Stroker_Set(pen, std::lround(width / 2 * 64), FT_STROKER_LINECAP_ROUND,
                   FT_STROKER_LINEJOIN_MITER_FIXED, 4 << 16);
    return pen;
}

// In quarters of a pixel. Common sizes are exact, so that letters are sharp; large ones, which are
// mostly on the way to another size, share the nearest of a few.
int DrawnSize(float pixelSize) {
    float size = std::clamp(pixelSize, 6.0f, 160.0f);
    float step = size <= 64 ? 1 : size <= 112 ? 16 : 32;
    return static_cast<int>(std::lround(size * 4 / step) * std::lround(step));
}

}  // namespace

FontFile::FontFile(const std::string& path, int faceIndex) {
    if (FT_New_Face(Library(), path.c_str(), faceIndex, &_face))
        throw Error("font {} can't be read", path);
    auto unit = static_cast<float>(_face->units_per_EM);
    _ascent = static_cast<float>(_face->ascender) / unit;
    _lineHeight = static_cast<float>(_face->height) / unit;
    _kerning.emplace(_face);
}

FontFile::~FontFile() {
    FT_Done_Face(_face);
}

float FontFile::Advance(char32_t letter) const {
    auto [known, isNew] = _advances.try_emplace(letter);
    if (!isNew) return known->second;
    FT_Fixed units = 0;
    FT_Get_Advance(_face, FT_Get_Char_Index(_face, letter), FT_LOAD_NO_SCALE, &units);
    return known->second = static_cast<float>(units) / static_cast<float>(_face->units_per_EM);
}

const Font::Glyph& FontFile::Get(char32_t letter, float pixelSize, float outline) {
    int size = DrawnSize(pixelSize);
    auto pen = static_cast<uint64_t>(std::lround(std::clamp(outline, 0.0f, 1.0f) * 256));
    auto [known, isNew] = _glyphs.try_emplace(static_cast<uint64_t>(letter) << 32 |
                                              static_cast<uint64_t>(size) << 16 | pen);
    Glyph& glyph = known->second;
    if (!isNew) return glyph;

    if (pen) {
        glyph = Get(letter, pixelSize, 0);
        auto grown = Draw(letter, size, static_cast<float>(pen) / 256);
        glyph.outlineBox = grown.box;
        glyph.outlineUv = grown.uv;
        glyph.outlineTexture = grown.texture;
        return glyph;
    }
    auto plain = Draw(letter, size, 0);
    glyph.advance = Advance(letter);
    glyph.box = plain.box;
    glyph.uv = plain.uv;
    glyph.texture = plain.texture;
    return glyph;
}

FontFile::Shape FontFile::Draw(char32_t letter, int quarters, float outline) {
    constexpr FT_UInt KPointsAsPixels = 72;
    if (_quarters != quarters)
        FT_Set_Char_Size(_face, 0, quarters * 16, KPointsAsPixels, KPointsAsPixels);
    _quarters = quarters;
    float pixelSize = static_cast<float>(quarters) / 4;
    FT_Glyph glyph = nullptr;
    if (FT_Load_Char(_face, letter, FT_LOAD_NO_HINTING | FT_LOAD_NO_BITMAP) ||
        FT_Get_Glyph(_face->glyph, &glyph))
        return {};
    if (outline > 0) FT_Glyph_Stroke(&glyph, Pen(outline * pixelSize), true);
    Shape shape;
    if (!FT_Glyph_To_Bitmap(&glyph, FT_RENDER_MODE_NORMAL, nullptr, true))
        shape = Place(glyph, pixelSize);
    FT_Done_Glyph(glyph);
    return shape;
}

FontFile::Shape FontFile::Place(FT_Glyph glyph, float pixelSize) {
    auto image = reinterpret_cast<FT_BitmapGlyph>(glyph);
    int width = static_cast<int>(image->bitmap.width);
    int height = static_cast<int>(image->bitmap.rows);
    if (!width || !height) return {};
    auto place = GlyphPages::Add(width, height, image->bitmap.buffer, image->bitmap.pitch);
    // The empty line around the letter belongs to the box, so that its edge stays smooth.
    float unit = 1 / pixelSize;
    Rect box{static_cast<float>(image->left - 1) * unit,
             static_cast<float>(image->top - height - 1) * unit,
             static_cast<float>(width + 2) * unit, static_cast<float>(height + 2) * unit};
    return {box, place.uv, place.texture};
}

}  // namespace engine
