#pragma once

namespace player {

// Of an award that is there once: not earned yet, waiting, or taken.
enum class AwardState { Locked, Ready, Taken };

}  // namespace player
