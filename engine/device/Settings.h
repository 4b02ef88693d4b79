#pragma once

#include <cstdint>
#include <string>
#include <string_view>

namespace engine {

// The player's settings on this device. Each write is on disk when the call returns, so that a
// killed program loses nothing. A key that is missing, or holds another kind of value, reads as the
// fallback.
class Settings {
 public:
    static int32_t Int(std::string_view key, int32_t fallback = 0);
    static float Float(std::string_view key, float fallback = 0);
    static std::string Text(std::string_view key, std::string_view fallback = "");
    static bool Has(std::string_view key);

    static void SetInt(std::string_view key, int32_t value);
    static void SetFloat(std::string_view key, float value);
    static void SetText(std::string_view key, std::string_view value);
    static void Remove(std::string_view key);
};

}  // namespace engine
