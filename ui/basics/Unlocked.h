#pragma once

#include <cstdint>
#include <string_view>

namespace Msg {
enum TGameFunction : int;
}

namespace ui {

// Whether the player has come far enough for a function of the game. If not, he is told which stage
// opens it.
bool UnlockedOrTold(Msg::TGameFunction function);

// Whether he has passed this stage. If not, he is told that it opens what the label names.
bool PassedOrTold(int32_t stage, std::string_view label);

}  // namespace ui
