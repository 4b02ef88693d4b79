/*
 * Turns a string or a translated key into placed letters and draws them as glyph quads. The work
 * is lazy and runs in stages: Read makes the letters, Faces fetches the fonts, Block breaks the
 * lines for the widget's present shape, and Fill walks the result. Setters store a value and drop
 * the stages that depend on it, through _isRead, _isSet or empty faces. Read has to come first,
 * since a new language version makes it drop the later stages too.
 */
#include "engine/ui/Text.h"

#include <cmath>

#include "engine/ui/Signs.h"

namespace engine {

COMPONENT(Text) {
    it.Inherits<Graphic>();
    it.Has("text", &Text::SetText);
    it.Has("key", &Text::SetKey);
    it.Has("style", &Text::SetStyle);
    it.Has("face", &Text::SetFace);
    it.Has("size", &Text::SetSize);
    it.Has("outline", &Text::SetOutline);
    it.Has("outlineColor", &Text::SetOutlineColor);
    it.Has("align", &Text::SetAlign);
    it.Has("wraps", &Text::SetWraps);
    it.Has("lineSpacing", &Text::SetLineSpacing);
    it.Has("smallest", &Text::SetSmallest);
    it.Has("markup", &Text::SetMarkup);
    it.Has("keepsSigns", &Text::SetKeepsSigns);
}

Text::Text() {
    SetTakesHits(false);
}

// ---------------------------------------------------------------- what it says

void Text::SetText(std::string_view text) {
    // Cleared even when the text stays the same, or the next change of language would replace it
    // by the old key's translation.
    _key.clear();
    if (_text == text) return;
    _text = text;
    _isRead = false;
    SetRelaid();
}

void Text::SetKey(std::string_view key) {
    if (key.empty()) return SetText("");
    _key = key;
    // Nothing is translated here: the reset version is what makes the next Read look up the key.
    _languageVersion = 0;
    SetRelaid();
}

const std::string& Text::GetText() const {
    Read();
    return _text;
}

const Letters& Text::Read() const {
    // After a change of language the faces go as well, as they are fetched per language, and a key
    // is translated anew; a text set directly stays and is only read again.
    if (_languageVersion != Language::Version()) {
        _languageVersion = Language::Version();
        _block.faces = {};
        _isSet = _isRead = false;
        if (!_key.empty()) _text = Language::Translate(_key);
    }
    if (!_isRead) {
        _block.letters = Letters::Read(_text, _hasMarkup);
        if (_hasMarkup && !_keepsSigns)
            WriteSigns(_block.letters, _language.empty() ? Language::Code() : _language);
        _isRead = true;
        _isSet = false;
    }
    return _block.letters;
}

void Text::SetMarkup(bool markup) {
    _hasMarkup = markup;
    _isRead = false;
    SetRelaid();
}

void Text::SetKeepsSigns(bool keeps) {
    if (std::exchange(_keepsSigns, keeps) == keeps) return;
    _isRead = false;
    SetRelaid();
}

// ---------------------------------------------------------------- how it looks

void Text::SetRelaid() {
    // _isRead is left alone: a setter that alters the letters themselves clears it on its own.
    _isSet = false;
    SetChanged();
    GetWidget().OnChildrenChanged();
}

void Text::SetStyle(std::string_view name) {
    // A copy, so the other setters change this text and not the shared style; it also replaces a
    // face, size or outline set before.
    _style = TextStyle::Get(name);
    SetColor(_style.color);
    _block.faces = {};
    SetRelaid();
}

void Text::SetFace(std::string_view face) {
    _style.face = face;
    _block.faces = {};
    SetRelaid();
}

void Text::SetLanguage(std::string_view code) {
    _language = code;
    _isRead = false;
    _block.faces = {};
    SetRelaid();
}

void Text::SetSize(float size) {
    if (_style.size == size) return;
    _style.size = size;
    SetRelaid();
}

void Text::SetOutline(float width) {
    _style.outline = width;
    SetChanged();
}

void Text::SetOutlineColor(const Color& color) {
    _style.outlineColor = color;
    SetChanged();
}

void Text::SetAlign(const Anchors& align) {
    // The lines stay valid, since the align only counts when they are walked for drawing or for
    // boxes.
    _block.align = align.low;
    SetChanged();
}

void Text::SetWraps(bool wraps) {
    _wraps = wraps;
    SetRelaid();
}

void Text::SetLineSpacing(float spacing) {
    _block.lineSpacing = spacing;
    SetRelaid();
}

void Text::SetSmallest(float size) {
    _smallest = size;
    SetRelaid();
}

const Lines::Faces& Text::Faces() const {
    auto& faces = _block.faces;
    if (!faces.plain) {
        auto& language = _language.empty() ? Language::Code() : _language;
        faces.plain = Fonts::Get(_style.face, language);
        // SansRegular has Sans for its bold; another face serves as its own.
        faces.bold = Fonts::Get(_style.face == "SansRegular" ? "Sans" : _style.face, language);
    }
    return faces;
}

// ---------------------------------------------------------------- measures

float Text::ContentWidth() const {
    auto& letters = Read();
    return Lines::Break(letters, Faces(), _style.size, 0).width;
}

float Text::ContentHeight(float width) const {
    auto& letters = Read();
    return _block.HeightOf(Lines::Break(letters, Faces(), _style.size, _wraps ? width : 0));
}

Vec2 Text::ContentSize(float width) const {
    return {ContentWidth(), ContentHeight(width)};
}

const TextBlock& Text::Block() const {
    Read();
    auto& widget = GetWidget();
    // The lines hold until the text or the widget's shape changes; the shape matters because it
    // gives the width to wrap at and the room to shrink into.
    if (_isSet && _settingShape == widget.ShapeVersion()) return _block;
    _isSet = true;
    _settingShape = widget.ShapeVersion();
    Faces();
    _block.area = widget.Area();
    _block.Set(_style.size, _smallest, _wraps);
    return _block;
}

// ---------------------------------------------------------------- drawing

namespace {

bool IsSeen(const TextBlock::Placed& letter) {
    return letter.code != Letters::KGap && letter.code > ' ';
}

// A box of a glyph, for size 1, where the letter stands: on whole pixels.
Rect PlaceOf(const Rect& box, const TextBlock::Placed& letter, float pixels) {
    // With 2 pixels to a unit, 10.3 becomes 20.6, rounds to 21 and gives 10.5. Just the corner is
    // rounded; width and height are not.
    auto toPixel = [pixels](float place) { return std::round(place * pixels) / pixels; };
    return {toPixel(letter.x + box.x * letter.size), toPixel(letter.baseline + box.y * letter.size),
            box.width * letter.size, box.height * letter.size};
}

// The top byte is the alpha, and adding 0.5 rounds it: 255 at half alpha gives 128. The factor has
// to lie within 0 to 1, or the result leaves its byte.
uint32_t Faded(uint32_t color, float alpha) {
    const float own = static_cast<float>(color >> 24);
    return (color & 0xFFFFFF) | static_cast<uint32_t>(own * alpha + 0.5f) << 24;
}

}  // namespace

void Text::Fill(Shape& shape, float pixels) {
    _drawnLanguage = Language::Version();
    shape.isSharp = true;
    // Switched off with a grey of its own, the text shows in that one colour: no outline, and
    // colours of single letters are passed over.
    const bool isOff = IsGrey() && HasOwnGrey();
    Color color = isOff ? *_style.greyColor : GetColor();
    if (isOff) color.a *= Alpha();
    // The outlines of all letters lie behind all faces.
    if (_style.outline > 0 && !isOff) FillOutlines(shape, pixels, color.a);
    FillFaces(shape, pixels, color, !isOff);
}

void Text::FillOutlines(Shape& shape, float pixels, float alpha) const {
    Color color = _style.outlineColor;
    color.a *= alpha;
    const uint32_t packed = PackColor(color);
    auto& block = Block();
    block.ForEachLetter([&](const TextBlock::Placed& letter) {
        if (!IsSeen(letter)) return;
        auto& font = block.faces.Of(letter.format);
        // The pen is given relative to the letter: an outline of 9 is 0.15 at size 60 and 0.3 at
        // size 30, so letters of different sizes get the same width.
        auto& glyph = font.Get(letter.code, letter.size * pixels, _style.outline / letter.size);
        if (glyph.outlineTexture)
            shape.Quad(glyph.outlineTexture, PlaceOf(glyph.outlineBox, letter, pixels),
                       glyph.outlineUv, packed);
    });
}

void Text::FillFaces(Shape& shape, float pixels, const Color& color, bool hasOwnColors) const {
    const uint32_t plain = PackColor(color);
    auto& block = Block();
    block.ForEachLetter([&](const TextBlock::Placed& letter) {
        if (!IsSeen(letter)) return;
        auto& format = letter.format;
        auto& glyph = block.faces.Of(format).Get(letter.code, letter.size * pixels, 0);
        if (!glyph.texture) return;
        shape.Quad(glyph.texture, PlaceOf(glyph.box, letter, pixels), glyph.uv,
                   format.hasColor && hasOwnColors ? Faded(format.color, color.a) : plain);
    });
}

}  // namespace engine
