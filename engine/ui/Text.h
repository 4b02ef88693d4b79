#pragma once

#include <string>

#include "engine/ui/Graphic.h"
#include "engine/ui/Language.h"
#include "engine/ui/Lines.h"
#include "engine/ui/TextStyle.h"

namespace engine {

// A text in lines. Its measures are true as soon as the text is set, also while it is hidden. In a
// widget without a width it stands around the pivot in one line.
class Text : public Graphic {
 public:
    Text();

    const std::string& GetText() const;
    void SetText(std::string_view text);
    // Shows what the language has for the key, also when the language changes.
    void SetKey(std::string_view key);

    // A role of the style guide: typeface, size, colour and outline, each of which can be changed
    // afterwards.
    void SetStyle(std::string_view name);
    void SetFace(std::string_view face);
    void SetLanguage(std::string_view code);
    float Size() const { return _style.size; }
    void SetSize(float size);
    void SetOutline(float width);
    void SetOutlineColor(const Color& color);

    void SetAlign(const Anchors& align);  // by a point: "left", "top-right" ...
    void SetWraps(bool wraps);
    void SetLineSpacing(float spacing);
    // The size to which it may shrink, so that it fits into the widget; 0: it never does.
    void SetSmallest(float size);
    // Whether <color=..> and the like are read; not for what players type.
    void SetMarkup(bool markup);

    // In one line for each line of the text itself; and the height that it takes at a width.
    float ContentWidth() const;
    float ContentHeight(float width) const;
    float ContentHeight() const { return ContentHeight(GetWidget().Width()); }
    Vec2 ContentSize(float width) const override;
    // Whether its letters stand inside the widget, at the size that they took.
    bool Fits() const;

    // The room of a code point, in the widget's units. Code points are counted in the text as it
    // was set; markup has no room.
    Rect LetterBox(size_t index) const;
    size_t LetterCount() const;  // of code points, markup included
    // The room of a part of the text, first to before end: one box for each of its lines.
    std::vector<Rect> LineBoxes(size_t first, size_t end) const;
    // Where a letter would be written before the one with this index, or at the end: a line without
    // width.
    Rect CaretBox(size_t index) const;

 protected:
    void Fill(Shape& shape, float pixels) override;
    bool IsOutdated() const override { return _drawnLanguage != Language::Version(); }
    bool HasOwnGrey() const override { return _style.greyColor.has_value(); }

 private:
    // Everything about the text as it stands in the widget now.
    struct Setting {
        Lines lines;
        float size = 0;
    };
    void SetRelaid();
    const Letters& GetLetters() const;
    const Lines::Faces& Faces() const;
    const Setting& GetSetting() const;
    float Height(const Lines& lines) const;
    float RoomOf(const Letters::Letter& letter, float size) const;
    template <class Visit>
    void ForEachLine(const Visit& visit) const;
    template <class Visit>
    void ForEachLetter(const Visit& visit) const;

    std::string _key, _language;
    TextStyle _style;
    Vec2 _align{0.5f};
    bool _wraps = true, _hasMarkup = true;
    float _lineSpacing = 1, _smallest = 0;

    mutable std::string _text;
    mutable Letters _letters;
    mutable bool _isRead = false;
    mutable uint32_t _languageVersion = 0;
    uint32_t _drawnLanguage = 0;  // it may have been measured since
    mutable Lines::Faces _faces;
    mutable Setting _setting;
    mutable bool _isSet = false;
    mutable uint32_t _settingShape = 0;
};

}  // namespace engine
