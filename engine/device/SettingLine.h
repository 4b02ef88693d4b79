#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <utility>
#include <variant>

namespace engine {

// No value: the key was removed.
using SettingValue = std::variant<std::monostate, int32_t, float, std::string>;

// One write in the settings file: key, kind and value, parted by tabs.
//     SoundVolume	float	0.3
std::string SettingLine(std::string_view key, const SettingValue& value);
std::optional<std::pair<std::string, SettingValue>> ParseSettingLine(std::string_view line);

}  // namespace engine
