#pragma once

#include "framework/BaseUIForm.h"
#include "player/Records.h"

namespace ui {

// Raises a page of the hero book, a level at a time.
class HeroBookLevelUpUI : public framework::BaseUIForm {
 public:
    HeroBookLevelUpUI() : BaseUIForm(framework::UIType::PopUp()) {}
    void SetData(int32_t bookID);

    void OnCreate() override;
    void OnCloseAsked() override;

 private:
    void ShowPage();
    engine::Routine LevelUp();
    void ShowGain(const Msg::HeroBookUnit& before, const Msg::HeroBookUnit& after);

    int32_t _bookID = 0;
    engine::Vec3 _gainPlace{0};
};

}  // namespace ui
