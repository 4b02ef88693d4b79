#pragma once

namespace player {

// Of an award that is there once: not earned yet, waiting, or taken.
enum class AwardState { Locked, Ready, Taken };

constexpr AwardState AwardStateOf(bool isTaken, bool isEarned) {
    if (isTaken) return AwardState::Taken;
    return isEarned ? AwardState::Ready : AwardState::Locked;
}

}  // namespace player
