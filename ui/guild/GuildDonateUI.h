#pragma once

#include "engine/core/Routine.h"
#include "framework/BaseUIForm.h"

namespace ui {

// The altar where the guild's monster sleeps: the members' gifts wake it, and an officer opens the
// fight.
class GuildDonateUI : public framework::BaseUIForm {
 public:
    GuildDonateUI() : BaseUIForm(framework::UIType::PopUp()) {}
    void OnCreate() override;

 private:
    void ShowAltar();
    void ShowMonster();
    void ShowGifts();
    engine::Routine Donate(int gift);
    engine::Routine WakeMonster();
    engine::Routine OpenRanking();
};

}  // namespace ui
