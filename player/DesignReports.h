#pragma once

#include <cstdint>

#include "engine/core/FromAbove.h"

namespace player {

// What the game's designers want to know, from players of both channels.
class DesignReports : public engine::FromAbove<DesignReports> {
 public:
    virtual void Init() {}  // what comes before isn't counted
    virtual void StarUp(int32_t /*starCount*/) {}
    virtual void Star4Up(int32_t /*day*/) {}  // since the account was created
    virtual void Star5Up(int32_t /*day*/) {}
    virtual void Star6Up(int32_t /*day*/) {}
    virtual void BuyActivitySell(int32_t /*id*/) {}
    virtual void FinishActivityQuest(int32_t /*id*/) {}
};

}  // namespace player
