#pragma once

#include "framework/BaseUIForm.h"
#include "player/Records.h"

namespace ui {

// What lies over the test bench's fight: who fights, and buttons for speed, pause and a new start.
class BenchUI : public framework::BaseUIForm {
 public:
    BenchUI() : BaseUIForm({false, framework::UIFormType::Fixed}) {}
    void OnCreate() override;
    void ShowHeroes();

 private:
    void ShowPace();
    void OnBtnSpeed();
    void OnBtnPause();
    void OnBtnReStart();
    void OnItemHeroInfoClick(int index);

    player::HeroList _heroes;  // of the fight that the cards show
};

}  // namespace ui
