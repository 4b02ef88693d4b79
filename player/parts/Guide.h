#pragma once

#include "player/Records.h"

namespace player {

// The lessons of the guide: which ones are over, and the one that runs (PlayerInfo::guidestep).
class Guide {
 public:
    Flags GuideStatus;             // by Msg::TGuideStep
    Msg::TGuideStep TooHard = {};  // its boss has beaten him: his heroes have to grow first

    void Fill(const Msg::GetPlayerDataA& msg);
    // Steps that the server doesn't list are done, and those whose stage lies behind the player;
    // those that only the device knows never are.
    bool IsGuideFinished(Msg::TGuideStep step) const;

    void Begin(Msg::TGuideStep step);
    void BreakOff();  // it isn't over
    void Finish(Msg::TGuideStep step);
    void TellServer(Msg::TGuideStep step) const;  // it needn't come back
};

}  // namespace player
