#pragma once

#include "framework/FormPart.h"
#include "player/Records.h"

namespace ui {

// One card of the starter's summons: ten heroes to look at, and from the next day on to take.
class ItemTenSummon : public framework::FormPart {
 public:
    // The card's number in the player's StarterSummonTenInfo.
    void SetData(int32_t index);
    void OnCreate() override;

 private:
    player::HeroList Heroes() const;
    player::HeroList Legends() const;  // the first two of them
    void Show();
    engine::Routine Summon();
    void ShowAll();
    engine::Routine Take();

    int32_t _index = 0;
};

}  // namespace ui
