#pragma once

#include <vector>

#include "engine/core/Routine.h"
#include "framework/BaseUIForm.h"

namespace ui {

// The guild's mill: the player chooses an order, waits, and takes what it has brought.
class GuildMUI : public framework::BaseUIForm {
 public:
    GuildMUI() : BaseUIForm(framework::UIType::PopUp()) {}
    void OnCreate() override;
    void OnOpen() override;
    void OnUpdate() override;

 private:
    void ShowMill();
    void ShowOrders(int shown);
    engine::Routine BeginOrder();
    engine::Routine TakeGoods();

    int _order = -1;  // that the player has chosen; none: -1
    bool _wasRunning = false;
};

}  // namespace ui
