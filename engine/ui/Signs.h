#pragma once

#include <string_view>

#include "engine/ui/Letters.h"

namespace engine {

// Chinese and Japanese signs, and kana; also the room for a picture.
bool IsIdeograph(char32_t code);

// The program joins words with ": ", ", " and "..." in all languages. Beside ideographs these
// become the signs that Chinese and Japanese write, and a number stands close to its unit.
void WriteSigns(Letters& letters, std::string_view language);

}  // namespace engine
