#pragma once

#include <string_view>

#include "engine/ui/Text.h"

namespace ui {

// A player's or guild's name, letter for letter, as far as there is room for it.
void WriteName(engine::Text& text, std::string_view name);

}  // namespace ui
