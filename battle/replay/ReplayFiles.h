#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace battle {

// The fights between players that this device can show again: the newest hundred.
struct ReplayFiles {
    // None for one that isn't there or is damaged.
    static std::optional<std::string> Find(int64_t battleID);
    // As the server sends it: packed. Throws Error for one that is damaged or far too large, and
    // keeps nothing.
    static std::string Unpack(int64_t battleID, std::string_view zip);
    static void Keep(int64_t battleID, std::string_view file);
    static std::string PathOf(int64_t battleID);
};

}  // namespace battle
