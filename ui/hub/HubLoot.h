#pragma once

#include "framework/FormPart.h"
#include "ui/hub/Landing.h"

namespace ui {

// What the campaign has earned: the chest, the pile of coins before it, and the quick hour.
class HubLoot : public framework::FormPart {
 public:
    bool IsReceivingOfflineAward() const { return _isReceiving; }
    void RefreshCoinPile() {}
    void HideCoinPile() {}
    Landing ExpectInChest() { return {}; }

 private:
    bool _isReceiving = false;
};

}  // namespace ui
