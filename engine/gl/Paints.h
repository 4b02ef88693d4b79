#pragma once

#include <string>
#include <string_view>

namespace engine {

// The shader functions that looks name as their way of painting: "vec4 Paint(vec4 color)" from the
// picture's colour to what is drawn, both with their colours multiplied by alpha. A uniform whose
// name begins with "_" gets the material's value of that name.
std::string PaintSource(std::string_view paint);

}  // namespace engine
