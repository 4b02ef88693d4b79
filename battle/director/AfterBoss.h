#pragma once

#include <functional>

#include "engine/core/FromAbove.h"

namespace battle {

// What the player is shown between a beaten boss and the next stage. Whoever has something to show
// fills it, and lets the campaign go on when it has been seen.
class AfterBoss : public engine::FromAbove<AfterBoss> {
 public:
    virtual void Show(std::function<void()> then) { then(); }
};

}  // namespace battle
