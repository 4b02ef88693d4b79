#pragma once

#include <cstdint>
#include <string>

namespace config {

// Who holds a place of the ladder that no player has. His id is that of a row in the table copy,
// whose bosses he brings.
struct LadderGuard {
    std::string name;
    int32_t monster = 0, level = 0;
    int64_t power = 0;

    explicit LadderGuard(int64_t id);
    static bool Is(int64_t id) {
        constexpr int64_t KFirstPlayer = 100000;
        return id < KFirstPlayer;
    }
};

}  // namespace config
