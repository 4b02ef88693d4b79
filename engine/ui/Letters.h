#pragma once

#include <cstdint>
#include <string_view>
#include <vector>

namespace engine {

// A text with its markup read: <color=#RRGGBB> or <color=red>, <b>, <size=40> with their ends, and
// <quad size=40 width=1.5 />, which leaves room for a picture.
struct Letters {
    struct Format {
        uint32_t color = 0;
        bool hasColor = false, isBold = false;
        float size = 0;  // 0: the text's own
        float gap = 0;   // of a quad: its width for size 1
    };
    struct Letter {
        char32_t code;   // KGap for a quad
        uint32_t place;  // counted in code points of the whole text, markup included
        uint32_t format;
    };
    static constexpr char32_t KGap = 0xFFFC;
    static constexpr char32_t KPlainLess = 0xFDD0;  // reads as a "<" that begins no markup

    static Letters Read(std::string_view text, bool withMarkup);

    std::vector<Letter> all;
    std::vector<Format> formats;
    uint32_t places = 0;
};

// The next code point of a text in UTF-8; a broken one reads as U+FFFD.
char32_t NextCodePoint(std::string_view& text);
std::string ToUtf8(char32_t code);

}  // namespace engine
