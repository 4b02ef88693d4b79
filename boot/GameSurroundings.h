#pragma once

#include "framework/Surroundings.h"

namespace boot {

// What forms want to know of the player and his battle.
class GameSurroundings : public framework::Surroundings {
 public:
    bool IsBackKeyFree() const override;
    bool IsInArenaBattle() const override;
    bool IsHeroDecomposePrompt() const override;
    void SetHeroDecomposePrompt(bool asks) override;
};

}  // namespace boot
