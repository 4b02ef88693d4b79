#pragma once

#include "engine/core/Routine.h"

namespace ui {

// Opens the offer that waits for the player, as the campaign's waves go on or he comes back to
// them.
class PackOffer final : public engine::Tracked {
 public:
    PackOffer();
    static void AutoShowIapPack();

 private:
    void OnFightStateChange();
    static engine::Routine WaitAutoShowIapPack();
};

}  // namespace ui
