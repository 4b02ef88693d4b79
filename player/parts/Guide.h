#pragma once

#include "player/Records.h"

namespace player {

// The steps of the tutorial that are done.
class Guide {
 public:
    Flags GuideStatus;  // by Msg::TGuideStep

    void Fill(const Msg::GetPlayerDataA& msg);
    // Steps that the server doesn't list are done; those that only the device knows never are.
    bool IsGuideFinished(Msg::TGuideStep step) const;
};

}  // namespace player
