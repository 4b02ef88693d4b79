/*
 * Replaces each '<' so that none is left to begin a tag. Going byte by byte works, as UTF-8 never
 * has '<' inside a longer letter.
 */
#include "framework/Plain.h"

#include "engine/ui/Letters.h"

namespace framework {

std::string Plain(std::string_view text) {
    static const std::string KLess = engine::ToUtf8(engine::Letters::KPlainLess);
    std::string plain;
    plain.reserve(text.size());
    for (char letter : text)
        if (letter == '<')
            plain += KLess;
        else
            plain += letter;
    return plain;
}

std::string Plain(std::string_view text, int mostLetters) {
    std::string line;
    for (int letters = 0; !text.empty() && letters < mostLetters; ++letters) {
        const char32_t letter = engine::NextCodePoint(text);
        line += letter < ' ' ? " " : engine::ToUtf8(letter);
    }
    // NextCodePoint has shortened the text, so a rest means it was cut: with three letters
    // allowed, "abcd" gives "abc…".
    return Plain(line) + (text.empty() ? "" : "…");
}

}  // namespace framework
