#pragma once

#include "framework/BaseUIForm.h"
#include "player/Records.h"
#include "ui/widgets/HeroPicker.h"

namespace ui {

// Who takes a seat in the college: anyone who isn't there yet and isn't one of the best.
class HeroCollegeSelectHeroUI : public framework::BaseUIForm {
 public:
    HeroCollegeSelectHeroUI() : BaseUIForm(framework::UIType::PopUp()) {}
    engine::Callback<int64_t> CallBack;  // told the hero's id once he is chosen

    void OnCreate() override;
    void OnOpen() override;

 private:
    void ShowHeroes();
    void Confirm();

    int64_t _heroID = 0;  // 0: nobody
};

}  // namespace ui
