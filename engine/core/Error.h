#pragma once

#include <fmt/core.h>

#include <stdexcept>
#include <utility>

namespace engine {

// The one type that the engine throws. Its text is one line that names what was wrong and where:
//     throw Error("{} line {}: no color {}", file, number, color);
class Error : public std::runtime_error {
 public:
    using std::runtime_error::runtime_error;
    template <class First, class... Rest>
    explicit Error(fmt::format_string<First, Rest...> text, First&& first, Rest&&... rest)
        : std::runtime_error(
              fmt::format(text, std::forward<First>(first), std::forward<Rest>(rest)...)) {}
};

}  // namespace engine
