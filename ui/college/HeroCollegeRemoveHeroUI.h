#pragma once

#include "framework/BaseUIForm.h"
#include "player/Records.h"

namespace ui {

// Asks before a hero leaves the college: as he fights now, and as he will.
class HeroCollegeRemoveHeroUI : public framework::BaseUIForm {
 public:
    HeroCollegeRemoveHeroUI() : BaseUIForm(framework::UIType::PopUp()) {}
    void SetData(const player::HeroRef& hero);
    engine::Callback<bool> CallBack;

    void OnCreate() override;
    void OnCloseAsked() override { Answer(false); }

 private:
    void Answer(bool isConfirm);
};

}  // namespace ui
