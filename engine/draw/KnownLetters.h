#pragma once

namespace engine {

// Whether the typefaces have a letter: all of them, in each regional cut, have the same ones.
bool IsKnownLetter(char32_t letter);

}  // namespace engine
