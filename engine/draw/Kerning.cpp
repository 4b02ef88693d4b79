/*
 * Reads the distances between letters of a FreeType face with stb_truetype, which gets only the
 * face's GPOS table and the glyph numbers that FreeType finds. Results are kept for each ordered
 * pair.
 */
#include "engine/draw/Kerning.h"

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_TRUETYPE_TABLES_H
#include <stb/stb_truetype.h>

namespace engine {
namespace {

constexpr FT_ULong KPositions = FT_MAKE_TAG('G', 'P', 'O', 'S');
constexpr int KTableStart = 2;  // the reader takes 0 for a font without a table
constexpr char32_t KFirstIdeograph = 0x2E80;

}  // namespace

// The face isn't owned: it has to outlive this object.
Kerning::Kerning(FT_Face face) : _face(face) {
    FT_ULong length = 0;
    // Asks only for the length; a failure leaves _table empty, and Between then gives 0.
    if (FT_Load_Sfnt_Table(face, KPositions, 0, nullptr, &length)) return;
    _table.resize(KTableStart + length);
    if (FT_Load_Sfnt_Table(face, KPositions, 0, _table.data() + KTableStart, &length))
        _table.clear();
}

float Kerning::Between(char32_t before, char32_t after) {
    if (_table.empty() || before >= KFirstIdeograph || after >= KFirstIdeograph) return 0;
    auto [known, isNew] = _known.try_emplace(static_cast<uint64_t>(before) << 32 | after);
    if (!isNew) return known->second;
    stbtt_fontinfo font{};
    font.data = _table.data();
    font.gpos = KTableStart;
    auto glyph = [this](char32_t letter) {
        return static_cast<int>(FT_Get_Char_Index(_face, letter));
    };
    int units = stbtt_GetGlyphKernAdvance(&font, glyph(before), glyph(after));
    // -80 units at 1000 to the em give -0.08.
    return known->second = static_cast<float>(units) / static_cast<float>(_face->units_per_EM);
}

}  // namespace engine
