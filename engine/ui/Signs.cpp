/*
 * Rewrites the punctuation of a text in place for three languages and leaves others as they are.
 * WriteSigns reads with one index and writes with another that never overtakes it, then cuts off
 * the rest; decisions look back at what was already written and ahead at what was not yet read.
 */
#include "engine/ui/Signs.h"

namespace engine {
namespace {

bool IsDigit(char32_t code) {
    return code >= '0' && code <= '9';
}

bool HasRoomOfItsOwn(char32_t sign) {
    return std::u32string_view(U"：，、。！？").find(sign) != std::u32string_view::npos;
}

}  // namespace

bool IsIdeograph(char32_t code) {
    return (code >= 0x2E80 && code <= 0x312F) || (code >= 0x31A0 && code <= 0xA4CF) ||
           (code >= 0xF900 && code <= 0xFAFF) || (code >= 0xFF00 && code <= 0xFF9F) ||
           (code >= 0x20000 && code <= 0x3FFFF) || code == Letters::KGap;
}

void WriteSigns(Letters& letters, std::string_view language) {
    if (language != "cn" && language != "tw" && language != "ja") return;
    auto& all = letters.all;
    auto codeAt = [&](size_t index) { return index < all.size() ? all[index].code : 0; };
    // A gap for a picture counts as an ideograph elsewhere, but does not change the signs beside
    // it.
    auto isWord = [](char32_t code) { return IsIdeograph(code) && code != Letters::KGap; };

    size_t count = 0;
    for (size_t i = 0; i < all.size(); ++i) {
        const char32_t before = count ? all[count - 1].code : 0, after = codeAt(i + 1);
        auto letter = all[i];
        if (letter.code == ' ') {
            // The sign before has been changed already, so in "字: 5" the colon becomes wide first
            // and the space then falls away: "字：5".
            if (HasRoomOfItsOwn(before) || (isWord(before) && after == ':')) continue;
            if (IsDigit(before) && isWord(after)) continue;
        } else if (letter.code == ':' && isWord(before)) {
            // The comma below needs a space after it, so the one in "1,000" stays.
            letter.code = U'：';
        } else if (letter.code == ',' && after == ' ' &&
                   (isWord(before) || isWord(codeAt(i + 2)))) {
            letter.code = U'、';
        } else if (letter.code == '.' && after == '.' && codeAt(i + 2) == '.' && isWord(before)) {
            letter.code = U'…';
            // The first sign is written here and the second after the branch; three dots are read
            // for two written.
            all[count++] = letter;
            i += 2;  // two signs for three dots
        }
        all[count++] = letter;
    }
    all.erase(all.begin() + static_cast<ptrdiff_t>(count), all.end());
}

}  // namespace engine
