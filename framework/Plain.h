#pragma once

#include <string>
#include <string_view>

namespace framework {

// What a stranger wrote: drawn letter for letter, also within a sentence that has markup of its
// own.
std::string Plain(std::string_view text);
// The same in one line, cut where nobody reads on: Plain(player.name(), KLongestName).
std::string Plain(std::string_view text, int mostLetters);
constexpr int KLongestName = 18;

}  // namespace framework
