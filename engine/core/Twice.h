#pragma once

#include <source_location>
#include <string_view>

namespace engine {

// For what registers itself before the program begins, each in its own file: a second one of a name
// ends the start with one line that tells where both are.
[[noreturn]] void ThrowTwice(std::string_view name, const std::source_location& first,
                             const std::source_location& second);

}  // namespace engine
