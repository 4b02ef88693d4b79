#pragma once

#include "engine/core/FromAbove.h"

namespace framework {

// What may wait for the player; player/Dots.h names each.
enum class Dots : int;

// What forms ask about them.
class RedDots : public engine::FromAbove<RedDots> {
 public:
    virtual bool Shines(Dots /*dot*/) const { return false; }
};

}  // namespace framework
