#pragma once

#include "framework/Surroundings.h"

namespace player {

// What forms ask of the game: the state of the battle, and the player's own choices.
class FormSurroundings : public framework::Surroundings {
 public:
    bool IsBackKeyFree() const override;
    bool IsInArenaBattle() const override;
    bool IsHeroDecomposePrompt() const override;
    void SetHeroDecomposePrompt(bool skips) override;
};

}  // namespace player
