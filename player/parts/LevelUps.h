#pragma once

#include "player/Records.h"

namespace Msg {
class NotifyLevelUpAward;
}

namespace player {

// The role unit has reached a new level, and its award waits until the player has time to look. The
// diamonds count from then on.
class LevelUps {
 public:
    Kept<Msg::NotifyLevelUpAward> LevelUpMsg;  // none: nothing waits

    void Add(const Msg::NotifyLevelUpAward& award);  // to one that waits already
    // Of the diamonds that the server counts, those that don't wait.
    int32_t WithoutWaiting(int32_t vrmb) const;
    Kept<Msg::NotifyLevelUpAward> DoLevelUpAward();
};

}  // namespace player
