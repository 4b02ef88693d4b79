/*
 * Finds and keeps one font for each pair of face name and region. Fonts::Get loads a font the
 * first time it is asked for; if that fails, a BlankFont takes its place, so callers get a font
 * either way. IsKnownLetter asks the same store, and FreeMemory empties the fonts' glyphs together
 * with the pages that hold their pictures.
 */
#include "engine/draw/Font.h"

#include <map>
#include <string>

#include "engine/core/Error.h"
#include "engine/core/Files.h"
#include "engine/core/Log.h"
#include "engine/draw/FontFile.h"
#include "engine/draw/GlyphPages.h"
#include "engine/draw/KnownLetters.h"

namespace engine {
namespace {

// Stands in for a font that can't be read.
class BlankFont : public Font {
 public:
    float Ascent() const override { return 1.16f; }
    float LineHeight() const override { return 1.45f; }
    float Advance(char32_t letter) const override { return letter < 0x2E80 ? 0.55f : 1; }
    // One glyph serves all letters, so a result holds only until the next call.
    const Glyph& Get(char32_t letter, float, float) override {
        _glyph.advance = Advance(letter);
        return _glyph;
    }

 private:
    Glyph _glyph;
};

std::string FileOf(std::string_view face) {
    if (face == "SansRegular") return "NotoSansCJK-Regular.ttc";
    if (face == "Serif") return "NotoSerifCJK-Bold.ttc";
    if (face != "Sans") Log::Error("font {} is unknown: taking Sans", face);
    return "NotoSansCJK-Bold.ttc";
}

// The files hold one face for each region.
int RegionOf(std::string_view language) {
    if (language == "ja") return 0;
    if (language == "kr") return 1;
    if (language == "tw") return 3;
    // "en" and "cn" land here, as does an unknown language.
    return 2;
}

std::string Find(const std::string& file) {
    // The first folder that has the file wins, so a built-in font goes before an installed one.
    for (const std::string& folder :
         {Folders::builtIn + "/font", std::string("/usr/share/fonts/opentype/noto"),
          std::string("/usr/share/fonts/noto-cjk"), std::string("/system/fonts")})
        if (Files::Exists(folder + "/" + file)) return folder + "/" + file;
    throw Error("font {} is missing: install the package fonts-noto-cjk", file);
}

std::map<std::pair<std::string, int>, FontRef>& All() {
    static std::map<std::pair<std::string, int>, FontRef> fonts;
    return fonts;
}

}  // namespace

FontRef Fonts::Get(std::string_view face, std::string_view language) {
    int region = RegionOf(language);
    auto& font = All()[{std::string(face), region}];
    if (font) return font;
    if (!Guard("font", [&] { font = std::make_shared<FontFile>(Find(FileOf(face)), region); }))
        font = std::make_shared<BlankFont>();
    return font;
}

bool IsKnownLetter(char32_t letter) {
    const auto font = Fonts::Get("Sans", "en");
    // With the blank font nothing can be checked, so every letter counts as known.
    const auto file = dynamic_cast<const FontFile*>(&*font);
    return !file || file->Has(letter);
}

void Fonts::FreeMemory() {
    constexpr size_t KMostPages = 6;  // of 1 MB
    if (GlyphPages::Count() <= KMostPages) return;
    // Both have to go: a glyph that stayed would hold its old texture through its TextureRef.
    // References that Get has given out end here.
    for (auto& [name, font] : All()) font->DropGlyphs();
    GlyphPages::Drop();
}

}  // namespace engine
