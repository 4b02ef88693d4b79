/*
 * Breaks letters into lines in one pass, holding each full line back until the next one is known.
 * Break sums up advances and remembers in `lastChance` where MayBreakBetween last allowed a break;
 * a letter that overflows ends the line there, or right before itself if there was no chance. The
 * line from `before` to `first` is held because endParagraph may still move its end down to a
 * lonely last ideograph.
 */
#include "engine/ui/Lines.h"

#include <algorithm>

#include "engine/ui/Signs.h"

namespace engine {
namespace {

bool MayBeginLine(char32_t code) {
    static constexpr std::u32string_view KNever =
        U"。、，．：；？！」』）】〕｝〉》〙〗ー～〜…‥・々ゝゞヽヾ"
        U"ぁぃぅぇぉっゃゅょゎゕゖァィゥェォッャュョヮヵヶｧｨｩｪｫｬｭｮｯｰ｡｣､･"
        U",.!?:;)]}%\u2019\u201D";
    return KNever.find(code) == KNever.npos;
}

bool MayEndLine(char32_t code) {
    static constexpr std::u32string_view KNever = U"「『（【〔｛〈《〘〖｢([{\u2018\u201C";
    return KNever.find(code) == KNever.npos;
}

bool MayBreakBetween(char32_t before, char32_t after) {
    // A break falls after the last of several spaces, so that they hang at the end of a line
    // instead of beginning the next.
    if (before == ' ' || before == 0x3000) return after != ' ';
    if (!IsIdeograph(before) && !IsIdeograph(after)) return false;
    if (before >= '0' && before <= '9' && after != Letters::KGap) return false;  // 30次
    return after != ' ' && MayBeginLine(after) && MayEndLine(before);
}

}  // namespace

float AdvanceOf(const Letters& letters, size_t index, const Lines::Faces& faces, float size) {
    auto& letter = letters.all[index];
    auto& format = letters.formats[letter.format];
    const float own = format.size > 0 ? format.size : size;
    if (letter.code == Letters::KGap) return own * format.gap;
    auto& font = faces.Of(format);
    float advance = font.Advance(letter.code);
    if (index + 1 < letters.all.size() && letters.all[index + 1].format == letter.format)
        advance += font.Between(letter.code, letters.all[index + 1].code);
    return own * advance;
}

Lines Lines::Break(const Letters& letters, const Faces& faces, float size, float width) {
    Lines lines;
    auto& all = letters.all;
    // A width of 100 gives room for 100.02, so that a rounding error in the sum causes no break.
    // Without a width, 1e9 leaves only the breaks of the text itself.
    const float room = width > 0 ? width * 1.0001f + 0.01f : 1e9f;
    const float lineHeight = faces.plain->LineHeight();

    auto add = [&](size_t first, size_t end) {
        float length = 0, largest = 0;
        // With a width given, spaces at the end don't count towards the length, yet they stay in
        // the line's range.
        size_t seen = end;
        while (width > 0 && seen > first && all[seen - 1].code == ' ') --seen;
        for (size_t i = first; i < end; ++i) {
            float own = letters.formats[all[i].format].size;
            largest = std::max(largest, own > 0 ? own : size);
            if (i < seen) length += AdvanceOf(letters, i, faces, size);
        }
        // An empty line has no letter to measure and takes the height of the text's own size.
        if (first == end) largest = size;
        lines.all.push_back({first, end, length, largest});
        lines.width = std::max(lines.width, length);
        lines.height += largest * lineHeight;
    };

    // A single ideograph on the last line of a paragraph looks lost: it takes the one before along.
    auto beginOfLast = [&](size_t before, size_t first, size_t end) {
        auto mayBegin = [](const auto& letter) { return MayBeginLine(letter.code); };
        if (first >= end || !IsIdeograph(all[first].code)) return first;
        // Signs that may not begin a line don't count as company: 好。 is still a single ideograph,
        // 好的 isn't.
        if (std::any_of(all.begin() + first + 1, all.begin() + end, mayBegin)) return first;
        // Goes back to the nearest allowed break. Arriving at `before` would leave the line above
        // empty, so then nothing moves.
        size_t begin = first - 1;
        while (begin > before && !MayBreakBetween(all[begin - 1].code, all[begin].code)) --begin;
        float length = 0;
        for (size_t i = begin; i < end; ++i) length += AdvanceOf(letters, i, faces, size);
        return begin > before && length <= room ? begin : first;
    };

    size_t first = 0, lastChance = 0;
    size_t before = 0;  // where the line before begins, which still waits for this one
    auto endParagraph = [&](size_t end) {
        if (before < first) {
            first = beginOfLast(before, first, end);
            add(before, first);
        }
        add(first, end);
    };

    float length = 0;
    for (size_t i = 0; i < all.size(); ++i) {
        if (all[i].code == '\n') {
            endParagraph(i);
            before = first = lastChance = i + 1;
            length = 0;
            continue;
        }
        if (i > first && MayBreakBetween(all[i - 1].code, all[i].code)) lastChance = i;
        length += AdvanceOf(letters, i, faces, size);
        // Spaces may stick out, and the first letter of a line stays even if it is wider than the
        // room; otherwise the line would be empty.
        if (length <= room || all[i].code == ' ' || i == first) continue;
        size_t end = lastChance > first ? lastChance : i;
        if (before < first) add(before, first);
        before = first;
        first = lastChance = end;
        length = 0;
        // The letters from the break up to this one now belong to the new line, so their length is
        // summed anew.
        for (size_t k = end; k <= i; ++k) length += AdvanceOf(letters, k, faces, size);
    }
    // An empty text, or one that ends in a line end, still gets a last line without letters.
    if (first < all.size() || all.empty() || all.back().code == '\n') endParagraph(all.size());
    return lines;
}

}  // namespace engine
