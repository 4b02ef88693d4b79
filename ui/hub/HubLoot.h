#pragma once

#include "engine/tween/Tween.h"
#include "framework/FormPart.h"

namespace ui {

// Beside the chest: the coins that pile up while nobody takes the loot, the quick hour, what the
// stage yields, and the next milestone.
class HubLoot : public framework::FormPart {
 public:
    bool HasPile() const { return _pile > 0; }
    // The pile bursts if its loot has just been taken.
    void RefreshCoinPile();
    void HideCoinPile();

    void OnCreate() override;
    void OnEnable() override { RefreshCoinPile(); }

    // 0: there is none yet, up to 4.
    static int SizeOfPile(int32_t secondsSinceLastLoot);

 private:
    void Burst();
    void ShowPile(int size);
    void ShowQuickLoot();
    void ShowMilestone();

    int _pile = 0;
    engine::Tween _glow;
};

}  // namespace ui
