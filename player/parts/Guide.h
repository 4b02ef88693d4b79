#pragma once

#include "player/Records.h"

namespace player {

// The lessons of the guide: which ones are over, and the one that runs (PlayerInfo::guidestep).
class Guide {
 public:
    Flags GuideStatus;  // by Msg::TGuideStep

    void Fill(const Msg::GetPlayerDataA& msg);
    // Steps that the server doesn't list are done, and those whose stage lies behind the player;
    // those that only the device knows never are.
    bool IsGuideFinished(Msg::TGuideStep step) const;

    void Begin(Msg::TGuideStep step);
    void BreakOff();  // it isn't over
    void Finish(Msg::TGuideStep step);
    void TellServer(Msg::TGuideStep step) const;  // it needn't come back

    // Its boss has beaten the player: it waits until his team is stronger.
    void PutOff(Msg::TGuideStep step);
    bool IsPutOff(Msg::TGuideStep step) const;

 private:
    Msg::TGuideStep _tooHard = {};
    float _powerThen = 0;  // of the team, when it was beaten
};

}  // namespace player
