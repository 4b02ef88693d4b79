#pragma once

#include <cstdint>
#include <vector>

#include "engine/core/Math.h"

namespace engine {

// The direction in which a flat polygon faces; its points go around clockwise as seen from there.
Vec3 FacingOf(const std::vector<Vec3>& polygon);

// Cuts a flat polygon without holes into triangles, three indices each. It may have inward corners.
std::vector<uint32_t> CutIntoTriangles(const std::vector<Vec3>& polygon);

}  // namespace engine
