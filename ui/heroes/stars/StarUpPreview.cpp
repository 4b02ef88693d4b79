#include "ui/heroes/stars/StarUpPreview.h"

#include "config/tables/heroes.pb.h"
#include "framework/Fill.h"
#include "framework/GetString.h"
#include "player/units/HeroData.h"
#include "ui/widgets/HeroShowcase.h"
#include "ui/widgets/ItemHero.h"

namespace ui {

using framework::GetString;

COMPONENT(StarUpPreview) {}

void StarUpPreview::SetData(const player::HeroRef& hero) {
    constexpr int KPercentOfAStar = 20;
    Need<HeroShowcase>("BtnHero")->SetData(hero);
    Need<ItemHero>("Old")->SetData(hero, true);
    Need<ItemHero>("New")->SetData(hero->Level(), hero->Record()->next_id());
    framework::Fill(this)
        .Text("TextProChange", GetString("UI_AwakenProChange", KPercentOfAStar))
        .Text("TextLevelChange", GetString("UI_AwakenMaxLevelChange", hero->Star() + 1));
}

}  // namespace ui
