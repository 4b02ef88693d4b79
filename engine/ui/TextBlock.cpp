/*
 * Breaks letters into lines and answers where a letter, a line or a caret stands. Set has to run
 * before the boxes and Fits, which read the lines and the size that it leaves. The boxes come from
 * the same walk over the lines that drawing uses, so they agree with what is seen.
 */
#include "engine/ui/TextBlock.h"

#include <algorithm>

namespace engine {

void TextBlock::Set(float wanted, float smallest, bool wraps) {
    const float width = wraps ? area.width : 0;
    size = wanted;
    lines = Lines::Break(letters, faces, size, width);
    // Shrinks step by step: from 36 with a smallest of 33.5 it tries 35, 34 and 33.5, then stops
    // even if the text is still too large. The small tolerance keeps rounding errors from
    // shrinking a line that just fits.
    while (smallest > 0 && size > smallest && area.width > 0 &&
           (lines.width > area.width * 1.0001f + 0.01f || HeightOf(lines) > area.height)) {
        size = std::max(smallest, size - 1);
        lines = Lines::Break(letters, faces, size, width);
    }
}

float TextBlock::HeightOf(const Lines& some) const {
    if (some.all.empty()) return 0;
    const float last = some.all.back().size * faces.plain->LineHeight();
    // Spacing stretches all but the last line: of a height of 24 with a last line of 12, a spacing
    // of 1.5 makes 12 * 1.5 + 12 = 30.
    return (some.height - last) * lineSpacing + last;
}

bool TextBlock::Fits() const {
    if (area.width <= 0 || lines.width > area.width + 1) return area.width <= 0;
    // A single line may stand around a flat widget; and what keeps lines apart needs no room.
    const float distance = (faces.plain->LineHeight() - 1) * size;
    return lines.all.size() < 2 || HeightOf(lines) - distance <= area.height + 1;
}

Rect TextBlock::BoxAt(float x, float baseline, float width, float letterSize) const {
    auto& font = *faces.plain;
    return {x, baseline - (font.LineHeight() - font.Ascent()) * letterSize, width,
            font.LineHeight() * letterSize};
}

Rect TextBlock::LetterBox(size_t index) const {
    const auto boxes = LineBoxes(index, index + 1);
    return boxes.empty() ? Rect() : boxes.front();
}

std::vector<Rect> TextBlock::LineBoxes(size_t first, size_t end) const {
    std::vector<Rect> boxes;
    float line = 0;
    ForEachLetter([&](const Placed& letter) {
        if (letter.place < first || letter.place >= end) return;
        if (boxes.empty() || letter.baseline != line)
            boxes.push_back(BoxAt(letter.x, letter.baseline, letter.width, letter.size));
        else
            boxes.back().width = letter.x + letter.width - boxes.back().x;
        line = letter.baseline;
    });
    return boxes;
}

Rect TextBlock::CaretBox(size_t index) const {
    Rect box;
    ForEachLine([&](const Lines::Line& line, float x, float baseline) {
        // An empty last line has no letter to begin with.
        const bool hasLetter = line.first < letters.all.size();
        const size_t start = hasLetter ? letters.all[line.first].place : letters.places;
        // Each later line that begins at or before the index overwrites the box, so the last one
        // wins: with lines beginning at 0 and 6, a caret at 6 stands at the start of the second.
        if (line.first > 0 && start > index) return;
        for (size_t i = line.first; i < line.end && letters.all[i].place < index; ++i)
            x += Advance(i);
        box = BoxAt(x, baseline, 0, line.size);
    });
    return box;
}

}  // namespace engine
