#pragma once

#include "engine/core/Routine.h"

namespace ui {

// Opens the offer that waits for the player, once the campaign's waves go on.
class PackOffer final : public engine::Tracked {
 public:
    PackOffer();
    void AutoShowIapPack();

 private:
    void OnFightStateChange();
    engine::Routine WaitAutoShowIapPack();
};

}  // namespace ui
