#pragma once

#include <string>
#include <string_view>

namespace framework {

// What a stranger wrote: drawn letter for letter, also within a sentence that has markup of its
// own.
std::string Plain(std::string_view text);

}  // namespace framework
