#pragma once

#include <string>
#include <string_view>

namespace engine {

// Assets and sprites are found in any letter case.
inline std::string LowerCase(std::string_view text) {
    std::string lower(text);
    for (char& c : lower)
        if (c >= 'A' && c <= 'Z') c = static_cast<char>(c + 'a' - 'A');
    return lower;
}

}  // namespace engine
