#pragma once

#include "engine/core/FromAbove.h"

namespace framework {

// What forms ask of the game around them. Higher floors fill it; until then nothing is in the way.
class Surroundings : public engine::FromAbove<Surroundings> {
 public:
    // The back key counts only while the idle campaign goes on by itself or is paused, and on the
    // result of a fight.
    virtual bool IsBackKeyFree() const { return true; }
    // The player wants to leave: a channel may have a dialog of its own.
    virtual void DoExit();

    virtual bool IsInArenaBattle() const { return false; }

    // Whether heroes are taken apart without asking; the player's choice is kept with his data.
    virtual bool IsHeroDecomposePrompt() const { return false; }
    virtual void SetHeroDecomposePrompt(bool /*skips*/) {}
};

}  // namespace framework
