#pragma once

#include <string>
#include <string_view>

#include "engine/draw/Material.h"

namespace resources {

// A material as an asset, "Materials/Frost.material": the name of a look (engine/draw/Looks.h),
// then a line "NAME VALUE" for each of its values that differs. A value is a number or a colour.
// Throws Error naming the source.
engine::MaterialRef ParseMaterial(std::string_view text, const std::string& source);

}  // namespace resources
