#pragma once

namespace scenes {

// Music and sounds are as loud as the player's settings say.
void ApplyVolumes();

}  // namespace scenes
