#pragma once

#include <string>

#include "engine/core/FromAbove.h"

namespace config {

// What texts and settings ask of the player. The player state fills it; until then nothing is
// known.
class PlayerSource : public engine::FromAbove<PlayerSource> {
 public:
    // "3-5": the stage that unlocks the game function, a number of Msg::TGameFunction.
    virtual std::string StringGameFunctionUnlockCopy(int /*gameFunction*/) const { return ""; }
    // Asks the server for a text that it writes itself.
    virtual void DyncLanguageAdd(const std::string& /*id*/, bool /*update*/) {}
    virtual bool IsNotchScreen() const { return false; }
    virtual float NotchOffsetTop() const { return 0; }
    virtual float NotchOffsetBottom() const { return 0; }
};

}  // namespace config
