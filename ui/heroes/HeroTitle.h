#pragma once

#include <cstdint>
#include <string>

namespace ui {

// What a hero is called besides his name, whatever his stars; empty for one without a title.
std::string TitleOfHero(int32_t staticID);

}  // namespace ui
