#pragma once

#include "framework/FormPart.h"
#include "ui/basics/Landing.h"

namespace ui {

// The chest into which the campaign's loot falls, until the player takes it.
class HubChest : public framework::FormPart {
 public:
    static int32_t SecondsSinceLastLoot();
    engine::Routine TakeLoot();
    bool IsReceivingOfflineAward() const;
    Landing Expect();

    void OnCreate() override;
    void OnEnable() override;

 private:
    engine::Routine LookAtTheClock();
    void ShowDot();
    void StandAside();
    void Flash();

    bool _isReceiving = false;
};

}  // namespace ui
