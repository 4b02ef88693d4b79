#include "ui/heroes/stars/HeroStarupRetUI.h"

#include "player/Screens.h"
#include "ui/widgets/HeroShowcase.h"

namespace ui {

COMPONENT(HeroStarupRetUI) {}

void HeroStarupRetUI::OnCreate() {
    BaseUIForm::OnCreate();
    OnClick("BtnConfirm", &HeroStarupRetUI::OnCloseAsked);
}

void HeroStarupRetUI::SetData(const player::HeroRef& /*before*/, const player::HeroRef& after,
                              std::vector<Msg::LootObject> returned) {
    _objList = std::move(returned);
    Need<HeroShowcase>("Hero")->SetData(after);
}

void HeroStarupRetUI::OnCloseAsked() {
    CloseUIForm();
    player::Screens::Current().ShowGained(std::exchange(_objList, {}));
}

}  // namespace ui
