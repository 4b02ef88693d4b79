#pragma once

namespace Msg {
enum TGameFunction : int;
}

namespace ui {

// Whether the player has come far enough for a function of the game. If not, he is told which stage
// opens it.
bool IsUnlocked(Msg::TGameFunction function);

}  // namespace ui
