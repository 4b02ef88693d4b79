#pragma once

#include <string>
#include <string_view>

namespace engine {

std::string ToBase64(std::string_view bytes);
// Empty for a text that is no base64.
std::string FromBase64(std::string_view text);

}  // namespace engine
