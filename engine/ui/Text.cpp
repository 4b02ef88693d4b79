#include "engine/ui/Text.h"

#include <algorithm>

#include "engine/ui/Language.h"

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
}

Text::Text() {
    SetTakesHits(false);
}

// ---------------------------------------------------------------- what it says

void Text::SetText(std::string_view text) {
    _key.clear();
    if (_text == text) return;
    _text = text;
    _isRead = false;
    SetRelaid();
}

void Text::SetKey(std::string_view key) {
    if (key.empty()) return SetText("");
    _key = key;
    _languageVersion = 0;
    SetRelaid();
}

const std::string& Text::GetText() const {
    GetLetters();
    return _text;
}

const Letters& Text::GetLetters() const {
    if (_languageVersion != Language::Version()) {
        _languageVersion = Language::Version();
        _faces = {};
        _isSet = false;
        if (!_key.empty()) {
            _text = Language::Translate(_key);
            _isRead = false;
        }
    }
    if (!_isRead) {
        _letters = Letters::Read(_text, _hasMarkup);
        _isRead = true;
        _isSet = false;
    }
    return _letters;
}

void Text::SetMarkup(bool markup) {
    _hasMarkup = markup;
    _isRead = false;
    SetRelaid();
}

// ---------------------------------------------------------------- how it looks

void Text::SetRelaid() {
    _isSet = false;
    SetChanged();
    GetWidget().OnChildrenChanged();
}

void Text::SetStyle(std::string_view name) {
    _style = TextStyle::Get(name);
    SetColor(_style.color);
    _faces = {};
    SetRelaid();
}

void Text::SetFace(std::string_view face) {
    _style.face = face;
    _faces = {};
    SetRelaid();
}

void Text::SetLanguage(std::string_view code) {
    _language = code;
    _faces = {};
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
    _align = align.low;
    SetChanged();
}

void Text::SetWraps(bool wraps) {
    _wraps = wraps;
    SetRelaid();
}

void Text::SetLineSpacing(float spacing) {
    _lineSpacing = spacing;
    SetRelaid();
}

void Text::SetSmallest(float size) {
    _smallest = size;
    SetRelaid();
}

const Lines::Faces& Text::Faces() const {
    if (!_faces.plain) {
        auto& language = _language.empty() ? Language::Code() : _language;
        _faces.plain = Fonts::Get(_style.face, language);
        _faces.bold = Fonts::Get(_style.face == "SansRegular" ? "Sans" : _style.face, language);
    }
    return _faces;
}

// ---------------------------------------------------------------- measures

float Text::Height(const Lines& lines) const {
    if (lines.all.empty()) return 0;
    float last = lines.all.back().size * Faces().plain->LineHeight();
    return (lines.height - last) * _lineSpacing + last;
}

float Text::ContentWidth() const {
    auto& letters = GetLetters();
    return Lines::Break(letters, Faces(), _style.size, 0).width;
}

float Text::ContentHeight(float width) const {
    auto& letters = GetLetters();
    return Height(Lines::Break(letters, Faces(), _style.size, _wraps ? width : 0));
}

Vec2 Text::ContentSize(float width) const {
    return {ContentWidth(), ContentHeight(width)};
}

bool Text::Fits() const {
    auto& setting = GetSetting();
    const Vec2 room = GetWidget().Size();
    if (room.x <= 0 || setting.lines.width > room.x + 1) return room.x <= 0;
    // A single line may stand around a flat widget; and what keeps lines apart needs no room.
    const float distance = (Faces().plain->LineHeight() - 1) * setting.size;
    return setting.lines.all.size() < 2 || Height(setting.lines) - distance <= room.y + 1;
}

const Text::Setting& Text::GetSetting() const {
    auto& letters = GetLetters();
    auto& widget = GetWidget();
    if (_isSet && _settingShape == widget.ShapeVersion()) return _setting;
    _isSet = true;
    _settingShape = widget.ShapeVersion();

    const Vec2 room = widget.Size();
    const float width = _wraps ? room.x : 0;
    _setting.size = _style.size;
    _setting.lines = Lines::Break(letters, Faces(), _style.size, width);
    while (_smallest > 0 && _setting.size > _smallest && room.x > 0 &&
           (_setting.lines.width > room.x * 1.0001f + 0.01f || Height(_setting.lines) > room.y)) {
        _setting.size = std::max(_smallest, _setting.size - 1);
        _setting.lines = Lines::Break(letters, Faces(), _setting.size, width);
    }
    return _setting;
}

// Calls visit(line, x, baseline) for each line in its place.
template <class Visit>
void Text::ForEachLine(const Visit& visit) const {
    // The middle of both capitals and ideographs lies so far above the baseline.
    constexpr float KMiddle = 0.38f;
    auto& setting = GetSetting();
    const float lineHeight = Faces().plain->LineHeight();
    const Rect area = GetWidget().Area();
    float top = area.y + area.height * _align.y + Height(setting.lines) * (1 - _align.y);
    for (auto& line : setting.lines.all) {
        visit(line, area.x + (area.width - line.width) * _align.x,
              top - line.size * (lineHeight / 2 + KMiddle));
        top -= line.size * lineHeight * _lineSpacing;
    }
}

// Calls visit(letter, x, baseline, size) for each letter in its place.
template <class Visit>
void Text::ForEachLetter(const Visit& visit) const {
    ForEachLine([&](const Lines::Line& line, float x, float baseline) {
        for (size_t i = line.first; i < line.end; ++i) {
            auto& letter = _letters.all[i];
            const float own = _letters.formats[letter.format].size;
            visit(letter, x, baseline, own > 0 ? own : _setting.size);
            x += AdvanceOf(_letters, i, _faces, _setting.size);
        }
    });
}

float Text::RoomOf(const Letters::Letter& letter, float size) const {
    return AdvanceOf(_letters, static_cast<size_t>(&letter - _letters.all.data()), _faces, size);
}

size_t Text::LetterCount() const {
    return GetLetters().places;
}

Rect Text::LetterBox(size_t index) const {
    Rect box;
    auto& faces = Faces();
    ForEachLetter([&](const Letters::Letter& letter, float x, float baseline, float size) {
        if (letter.place != index) return;
        box = {x, baseline - (faces.plain->LineHeight() - faces.plain->Ascent()) * size,
               RoomOf(letter, size), faces.plain->LineHeight() * size};
    });
    return box;
}

std::vector<Rect> Text::LineBoxes(size_t first, size_t end) const {
    std::vector<Rect> boxes;
    auto& faces = Faces();
    float line = 0;
    ForEachLetter([&](const Letters::Letter& letter, float x, float baseline, float size) {
        if (letter.place < first || letter.place >= end) return;
        const float width = RoomOf(letter, size);
        if (boxes.empty() || baseline != line)
            boxes.push_back({x,
                             baseline - (faces.plain->LineHeight() - faces.plain->Ascent()) * size,
                             width, faces.plain->LineHeight() * size});
        else
            boxes.back().width = x + width - boxes.back().x;
        line = baseline;
    });
    return boxes;
}

Rect Text::CaretBox(size_t index) const {
    Rect box;
    ForEachLine([&](const Lines::Line& line, float x, float baseline) {
        if (line.first > 0 && _letters.all[line.first].place > index) return;
        for (size_t i = line.first; i < line.end && _letters.all[i].place < index; ++i)
            x += AdvanceOf(_letters, i, _faces, _setting.size);
        auto& font = *_faces.plain;
        box = {x, baseline - (font.LineHeight() - font.Ascent()) * line.size, 0,
               font.LineHeight() * line.size};
    });
    return box;
}

// ---------------------------------------------------------------- drawing

void Text::Fill(Shape& shape, float pixels) {
    _drawnLanguage = Language::Version();
    const bool isOff = IsGrey() && HasOwnGrey();
    Color color = GetColor();
    if (isOff) {
        float alpha = color.a;
        color = *_style.greyColor;
        color.a *= alpha;
    }
    const uint32_t plain = PackColor(color);
    Color behind = _style.outlineColor;
    behind.a *= color.a;
    const uint32_t outlineColor = PackColor(behind);
    shape.isSharp = true;
    auto place = [pixels](const Rect& box, float x, float baseline, float size) {
        auto toPixel = [pixels](float place) { return std::round(place * pixels) / pixels; };
        return Rect{toPixel(x + box.x * size), toPixel(baseline + box.y * size), box.width * size,
                    box.height * size};
    };
    auto glyph = [&](const Letters::Letter& letter, float size,
                     float outline) -> const Font::Glyph& {
        Font& font = _letters.formats[letter.format].isBold ? *_faces.bold : *_faces.plain;
        return font.Get(letter.code, size * pixels, outline);
    };
    auto isSeen = [](char32_t code) { return code != Letters::KGap && code > ' '; };

    // The outlines of all letters lie behind all faces.
    if (_style.outline > 0 && !isOff)
        ForEachLetter([&](const Letters::Letter& letter, float x, float baseline, float size) {
            if (!isSeen(letter.code)) return;
            auto& found = glyph(letter, size, _style.outline / size);
            if (found.outlineTexture)
                shape.Quad(found.outlineTexture, place(found.outlineBox, x, baseline, size),
                           found.outlineUv, outlineColor);
        });
    ForEachLetter([&](const Letters::Letter& letter, float x, float baseline, float size) {
        if (!isSeen(letter.code)) return;
        auto& found = glyph(letter, size, 0);
        if (!found.texture) return;
        auto& format = _letters.formats[letter.format];
        uint32_t own = plain;
        if (format.hasColor && !isOff)
            own = (format.color & 0xFFFFFF) |
                  static_cast<uint32_t>(static_cast<float>(format.color >> 24) * color.a + 0.5f)
                      << 24;
        shape.Quad(found.texture, place(found.box, x, baseline, size), found.uv, own);
    });
}

}  // namespace engine
