/*
 * Measures letters with stb_truetype and draws them with FreeType. Get rounds size and outline
 * into a key and draws on the first request for it: Draw takes the letter's shape from stb, Edge
 * turns it into a FreeType outline, Pen widens it if asked, and Place hands the coverage to
 * GlyphPages and works out the box. Advances, pairs and glyphs are kept in maps after their first
 * use; DropGlyphs empties only the glyphs.
 */
#include "engine/draw/FontFile.h"

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_GLYPH_H
#include FT_STROKER_H

#include <algorithm>
#include <cmath>
#include <span>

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
    // The radius is in 64ths of a pixel: a width of 4 gives 128. The one stroker is shared, so it
    // is set anew for each use.
    FT_Stroker_Set(pen, std::lround(width / 2 * 64), FT_STROKER_LINECAP_ROUND,
                   FT_STROKER_LINEJOIN_MITER_FIXED, 4 << 16);
    return pen;
}

// In quarters of a pixel. Common sizes are exact, so that letters are sharp; large ones, which are
// mostly on the way to another size, share the nearest of a few.
int DrawnSize(float pixelSize) {
    float size = std::clamp(pixelSize, 6.0f, 160.0f);
    // 20.3 becomes 81 quarters, which is 20.25 pixels. Above 64 the steps are 4 pixels, so 70
    // becomes 72; above 112 they are 8, so 130 becomes 128.
    float step = size <= 64 ? 1 : size <= 112 ? 16 : 32;
    return static_cast<int>(std::lround(size * 4 / step) * std::lround(step));
}

// The letter's edge, at this many pixels for each unit of the font.
struct Edge {
    std::vector<FT_Vector> points;
    std::vector<char> tags;
    std::vector<short> ends;  // the last point of each line around

    Edge(std::span<const stbtt_vertex> steps, float scale) {
        auto add = [&](int x, int y, char tag) {
            // FreeType counts in 64ths of a pixel: 500 units at 0.02 pixels each are 10 pixels, or
            // 640.
            points.push_back({std::lround(static_cast<float>(x) * scale * 64),
                              std::lround(static_cast<float>(y) * scale * 64)});
            tags.push_back(tag);
        };
        for (auto& step : steps) {
            // A move starts a new line around, so the one before it ends here. Before the first
            // move there are no points, and End does nothing.
            if (step.type == STBTT_vmove) End();
            if (step.type == STBTT_vcurve) add(step.cx, step.cy, FT_CURVE_TAG_CONIC);
            if (step.type == STBTT_vcubic) {
                add(step.cx, step.cy, FT_CURVE_TAG_CUBIC);
                add(step.cx1, step.cy1, FT_CURVE_TAG_CUBIC);
            }
            add(step.x, step.y, FT_CURVE_TAG_ON);
        }
        End();
    }

 private:
    void End() {
        if (!points.empty()) ends.push_back(static_cast<short>(points.size() - 1));
    }
};

// They join pictures or choose among their looks.
bool IsInvisible(char32_t letter) {
    return (letter >= 0x200B && letter <= 0x200F) || (letter >= 0x2060 && letter <= 0x206F) ||
           (letter >= 0xFE00 && letter <= 0xFE0F) || letter == 0xFEFF || letter >= 0xE0000;
}

bool IsSign(char32_t letter) {
    return (letter >= 0x2000 && letter < 0x2E80) || (letter >= 0x1F000 && letter < 0x20000);
}

}  // namespace

FontFile::FontFile(const std::string& path, int faceIndex) : _file(path) {
    // _face points into these bytes, so _file has to live as long as it does. A start below 0
    // means no bytes or no such face.
    auto bytes = reinterpret_cast<const unsigned char*>(_file.Bytes().data());
    const int start = bytes ? stbtt_GetFontOffsetForIndex(bytes, faceIndex) : -1;
    if (start < 0 || !stbtt_InitFont(&_face, bytes, start))
        throw Error("font {} can't be read", path);
    int ascent = 0, descent = 0, gap = 0;
    stbtt_GetFontVMetrics(&_face, &ascent, &descent, &gap);
    _unit = stbtt_ScaleForMappingEmToPixels(&_face, 1);
    _ascent = static_cast<float>(ascent) * _unit;
    // Descent is below 0, so subtracting it adds: 1160, -288 and 0 at 1000 units to the em give
    // 1.448.
    _lineHeight = static_cast<float>(ascent - descent + gap) * _unit;
}

int FontFile::IndexOf(char32_t letter) const {
    return stbtt_FindGlyphIndex(&_face, static_cast<int>(letter));
}

bool FontFile::Has(char32_t letter) const {
    return !IsInvisible(letter) && IndexOf(letter) != 0;
}

bool FontFile::IsLeftOut(char32_t letter) const {
    return IsInvisible(letter) || (IsSign(letter) && IndexOf(letter) == 0);
}

float FontFile::Advance(char32_t letter) const {
    // The new entry starts at 0, which is what a letter that is left out keeps.
    auto [known, isNew] = _advances.try_emplace(letter);
    if (!isNew || IsLeftOut(letter)) return known->second;
    int units = 0;
    stbtt_GetGlyphHMetrics(&_face, IndexOf(letter), &units, nullptr);
    return known->second = static_cast<float>(units) * _unit;
}

// "To", "AV": ideographs all stand in squares.
float FontFile::Between(char32_t before, char32_t after) const {
    constexpr char32_t KFirstIdeograph = 0x2E80;
    if (before >= KFirstIdeograph || after >= KFirstIdeograph) return 0;
    auto [known, isNew] = _between.try_emplace(static_cast<uint64_t>(before) << 32 | after);
    if (!isNew) return known->second;
    const int units = stbtt_GetGlyphKernAdvance(&_face, IndexOf(before), IndexOf(after));
    return known->second = static_cast<float>(units) * _unit;
}

const Font::Glyph& FontFile::Get(char32_t letter, float pixelSize, float outline) {
    int size = DrawnSize(pixelSize);
    auto pen = static_cast<uint64_t>(std::lround(std::clamp(outline, 0.0f, 1.0f) * 256));
    // Size is at most 640 and pen at most 256, so each fits its 16 bits. An outline of 0.1 becomes
    // 26 and is drawn as 26/256.
    auto [known, isNew] = _glyphs.try_emplace(static_cast<uint64_t>(letter) << 32 |
                                              static_cast<uint64_t>(size) << 16 | pen);
    Glyph& glyph = known->second;
    if (!isNew) return glyph;

    const float drawnSize = static_cast<float>(size) / 4;
    if (pen) {
        // This call may add to _glyphs. The reference glyph survives that, as unordered_map
        // promises; the iterator known may not, so it must not be used from here on.
        glyph = Get(letter, pixelSize, 0);
        auto grown = Draw(letter, drawnSize, static_cast<float>(pen) / 256);
        glyph.outlineBox = grown.box;
        glyph.outlineUv = grown.uv;
        glyph.outlineTexture = grown.texture;
        return glyph;
    }
    auto plain = Draw(letter, drawnSize, 0);
    glyph.advance = Advance(letter);
    glyph.box = plain.box;
    glyph.uv = plain.uv;
    glyph.texture = plain.texture;
    return glyph;
}

FontFile::Shape FontFile::Draw(char32_t letter, float pixelSize, float outline) const {
    if (IsLeftOut(letter)) return {};
    stbtt_vertex* steps = nullptr;
    const int count = stbtt_GetGlyphShape(&_face, IndexOf(letter), &steps);
    Edge edge({steps, static_cast<size_t>(count)}, pixelSize * _unit);
    stbtt_FreeShape(&_face, steps);
    FT_Glyph glyph = nullptr;
    // A space has no points: it ends here with an empty shape and still gets its advance in Get.
    if (edge.points.empty() || FT_New_Glyph(Library(), FT_GLYPH_FORMAT_OUTLINE, &glyph)) return {};
    auto& filled = reinterpret_cast<FT_OutlineGlyph>(glyph)->outline;
    FT_Outline_New(Library(), static_cast<FT_UInt>(edge.points.size()),
                   static_cast<FT_Int>(edge.ends.size()), &filled);
    std::ranges::copy(edge.points, filled.points);
    std::ranges::copy(edge.tags, filled.tags);
    std::ranges::copy(edge.ends, filled.contours);
    // The stroke replaces the glyph and frees the old one, so filled must not be used below.
    if (outline > 0) FT_Glyph_Stroke(&glyph, Pen(outline * pixelSize), true);
    Shape shape;
    // 0 means success: glyph is then the bitmap and the outline is freed. After a failure it is
    // still the outline; FT_Done_Glyph takes either.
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
    // Left 2, top 14 and 10 by 14 pixels at size 20 give x 0.05, y -0.05, width 0.6 and height
    // 0.8. The 1 and 2 here have to match KGap in GlyphPages, whose uv covers the same border.
    Rect box{static_cast<float>(image->left - 1) * unit,
             static_cast<float>(image->top - height - 1) * unit,
             static_cast<float>(width + 2) * unit, static_cast<float>(height + 2) * unit};
    return {box, place.uv, place.texture};
}

}  // namespace engine
