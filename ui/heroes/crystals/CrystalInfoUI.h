#pragma once

#include "framework/BaseUIForm.h"
#include "player/Records.h"

namespace ui {

// A hero's crystal, and the two ways to change it.
class CrystalInfoUI : public framework::BaseUIForm {
 public:
    CrystalInfoUI() : BaseUIForm(framework::UIType::PopUp()) {}
    void SetData(const player::HeroRef& hero);
    void OnCreate() override;

 private:
    void OpenUpgrade();
    void OpenConversion();

    player::HeroRef _heroData;
};

}  // namespace ui
