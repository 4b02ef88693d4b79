/*
 * Shows the hero twice for comparison and asks for a yes or no; both buttons and a close request
 * end in Answer.
 */
#include "ui/college/HeroCollegeRemoveHeroUI.h"

#include "config/LuaFunc.h"
#include "framework/Fill.h"
#include "ui/widgets/ItemHero.h"

namespace ui {

COMPONENT(HeroCollegeRemoveHeroUI) {}

void HeroCollegeRemoveHeroUI::OnCreate() {
    BaseUIForm::OnCreate();
    OnClick("BtnConfirm", [this] { Answer(true); });
    OnClick("BtnCancel", [this] { Answer(false); });
}

void HeroCollegeRemoveHeroUI::SetData(const player::HeroRef& hero) {
    const int32_t seconds = config::LuaFunc::instance().KCollegeBlockCD;
    Need<ItemHero>("HeroPos1")->SetData(hero, true);
    Need<ItemHero>("HeroPos2")->SetData(hero, false);
    // With a wait below one second the line about it is hidden.
    framework::Fill(this)
        .Shown("ContentTime", seconds >= 1)
        .Text("ContentTime",
              framework::GetString("UI_HeroCollegeRemoveHeroContentTime",
                                   config::LanguageManager::instance().FormatTime(seconds)));
}

void HeroCollegeRemoveHeroUI::Answer(bool isConfirm) {
    // Takes the callback out before closing, so it runs after the form is told to close and is not
    // kept for the next opening.
    auto answered = std::exchange(CallBack, {});
    CloseUIForm();
    answered(isConfirm);
}

}  // namespace ui
