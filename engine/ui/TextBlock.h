#pragma once

#include "engine/ui/Lines.h"

namespace engine {

// Letters in lines, and each line in its place on an area: a text as it stands in its widget.
struct TextBlock {
    Letters letters;
    Lines::Faces faces;
    Rect area;
    Vec2 align{0.5f};
    float lineSpacing = 1;

    Lines lines;
    float size = 0;  // of letters without one of their own

    // Breaks the letters into lines of this size, or of a smaller one that the area has room for.
    void Set(float wanted, float smallest, bool wraps);
    float HeightOf(const Lines& some) const;  // of these letters, broken in any way
    bool Fits() const;

    // See Text, which answers with them.
    Rect LetterBox(size_t index) const;
    std::vector<Rect> LineBoxes(size_t first, size_t end) const;
    Rect CaretBox(size_t index) const;

    struct Placed {
        char32_t code;
        size_t place;  // as Letters counts it
        const Letters::Format& format;
        float x, baseline;  // where it begins
        float size, width;
    };
    // Calls visit(placed) for each letter.
    template <class Visit>
    void ForEachLetter(const Visit& visit) const;

 private:
    // Calls visit(line, x, baseline) for each line in its place.
    template <class Visit>
    void ForEachLine(const Visit& visit) const;
    float Advance(size_t letter) const { return AdvanceOf(letters, letter, faces, size); }
    Rect BoxAt(float x, float baseline, float width, float letterSize) const;
};

template <class Visit>
void TextBlock::ForEachLine(const Visit& visit) const {
    // The middle of both capitals and ideographs lies so far above the baseline.
    constexpr float KMiddle = 0.38f;
    const float lineHeight = faces.plain->LineHeight();
    float top = area.y + area.height * align.y + HeightOf(lines) * (1 - align.y);
    for (auto& line : lines.all) {
        visit(line, area.x + (area.width - line.width) * align.x,
              top - line.size * (lineHeight / 2 + KMiddle));
        top -= line.size * lineHeight * lineSpacing;
    }
}

template <class Visit>
void TextBlock::ForEachLetter(const Visit& visit) const {
    ForEachLine([&](const Lines::Line& line, float x, float baseline) {
        for (size_t i = line.first; i < line.end; ++i) {
            auto& letter = letters.all[i];
            auto& format = letters.formats[letter.format];
            const float width = Advance(i);
            visit(Placed{letter.code, letter.place, format, x, baseline,
                         format.size > 0 ? format.size : size, width});
            x += width;
        }
    });
}

}  // namespace engine
