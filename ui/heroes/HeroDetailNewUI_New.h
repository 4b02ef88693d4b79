#pragma once

#include "framework/BaseUIForm.h"
#include "player/Records.h"

namespace ui {

// The page of one of the player's heroes. Who he is stands in HeroHeader, his figures in HeroStats,
// his two tabs in HeroGrowth and HeroGear.
class HeroDetailNewUI_New : public framework::BaseUIForm {
 public:
    HeroDetailNewUI_New() : BaseUIForm(framework::UIType::PopUp()) {}
    void SetData(const player::HeroRef& hero);
    const player::HeroRef& HD() const { return _heroData; }

    void OnCreate() override;

 private:
    void ShowHero(const player::HeroRef& hero);
    void LeaveOutGone();
    void ShowLock();
    void ShowNeighbor(int step);
    void SwitchLock();
    void ShareHero();

    player::HeroRef _heroData;
    player::HeroList _heroes;  // as they stood when he opened it: who grows here keeps his place
};

}  // namespace ui
