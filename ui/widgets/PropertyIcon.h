#pragma once

#include <cstdint>

namespace ui {

// The picture in Icons that stands before a property of heroes.
const char* PropertyIcon(int32_t property);

}  // namespace ui
