#pragma once

#include <string>

#include "engine/ui/Graphic.h"
#include "engine/ui/Language.h"
#include "engine/ui/TextBlock.h"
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

    // A role of text-styles.xml: typeface, size, colour and outline, each of which can be changed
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
    // Players choose their own signs between words, also in a text with markup; see Signs.h.
    void SetKeepsSigns(bool keeps);

    // In one line for each line of the text itself; and the height that it takes at a width.
    float ContentWidth() const;
    float ContentHeight(float width) const;
    float ContentHeight() const { return ContentHeight(GetWidget().Width()); }
    Vec2 ContentSize(float width) const override;
    // Whether its letters stand inside the widget, at the size that they took.
    bool Fits() const { return Block().Fits(); }

    // The room of a code point, in the widget's units. Code points are counted in the text as it
    // was set; markup has no room.
    Rect LetterBox(size_t index) const { return Block().LetterBox(index); }
    size_t LetterCount() const { return Read().places; }  // of code points, markup included
    // The room of a part of the text, first to before end: one box for each of its lines.
    std::vector<Rect> LineBoxes(size_t first, size_t end) const {
        return Block().LineBoxes(first, end);
    }
    // Where a letter would be written before the one with this index, or at the end: a line without
    // width.
    Rect CaretBox(size_t index) const { return Block().CaretBox(index); }

 protected:
    void Fill(Shape& shape, float pixels) override;
    bool IsOutdated() const override { return _drawnLanguage != Language::Version(); }
    bool HasOwnGrey() const override { return _style.greyColor.has_value(); }

 private:
    void SetRelaid();
    const Letters& Read() const;
    const Lines::Faces& Faces() const;
    const TextBlock& Block() const;  // as it stands in the widget now
    void FillOutlines(Shape& shape, float pixels, float alpha) const;
    void FillFaces(Shape& shape, float pixels, const Color& color, bool hasOwnColors) const;

    std::string _key, _language;
    TextStyle _style;
    bool _wraps = true, _hasMarkup = true, _keepsSigns = false;
    float _smallest = 0;

    mutable std::string _text;
    mutable TextBlock _block;
    mutable bool _isRead = false, _isSet = false;  // its letters; its lines
    mutable uint32_t _languageVersion = 0, _settingShape = 0;
    uint32_t _drawnLanguage = 0;  // it may have been measured since
};

}  // namespace engine
