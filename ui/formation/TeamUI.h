#pragma once

#include "player/Records.h"
#include "ui/basics/HalfPageUI.h"
#include "ui/widgets/ItemHero.h"

namespace ui {

// Those who fight the campaign, and all heroes whom the player has.
class TeamUI : public HalfPageUI {
 public:
    void OnCreate() override;
    void OnOpen() override;
    void OnCloseAsked() override;

 private:
    void ShowLineUp();
    void ShowHeroes();
    void ShowUnit(int place);
    void ShowHero(player::HeroRef hero);
    void ShowAuras();
    void ShowPet();
    void ShowBook();
    void ChangeLineUp();
    engine::Routine BuyRoom();
};

}  // namespace ui
