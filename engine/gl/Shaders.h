#pragma once

#include <string>
#include <string_view>

#include "engine/gl/Program.h"

namespace engine {

// The two halves of a program: what places the corners, and what colours the points between.
std::string CornerSource(Program::Kind kind);
std::string PointSource(Program::Kind kind, std::string_view paint, size_t textures);

}  // namespace engine
