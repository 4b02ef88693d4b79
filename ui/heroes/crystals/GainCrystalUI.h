#pragma once

#include "framework/BaseUIForm.h"
#include "player/Records.h"

namespace ui {

// The crystal that a hero has just got.
class GainCrystalUI : public framework::BaseUIForm {
 public:
    GainCrystalUI() : BaseUIForm(framework::UIType::PopUp()) {}
    void SetData(const player::HeroRef& hero);
    void OnCreate() override;

 private:
    player::HeroRef _heroData;
};

}  // namespace ui
