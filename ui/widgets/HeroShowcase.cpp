/*
 * Fills a large view of one hero, and keeps the figure it shows for callers of Figure(). The hero
 * himself must not be null.
 */
#include "ui/widgets/HeroShowcase.h"

#include "config/tables/heroes.pb.h"
#include "framework/Fill.h"
#include "framework/XConsts.h"
#include "player/units/HeroData.h"
#include "ui/widgets/ItemStarH.h"

namespace ui {

using framework::Fill;
using framework::XConsts;

COMPONENT(HeroShowcase) {}

void HeroShowcase::SetData(const player::HeroRef& hero) {
    auto row = hero->Record();
    // Without a record there is no prefab, so _figure becomes null while the texts and pictures
    // are still filled.
    _figure =
        row ? UIModelManager::ShowHero(row->prefab(), Need<engine::Node>("Figure"), hero->Star())
            : nullptr;
    Fill(this)
        .Text("Name", hero->GetName())
        .Picture("Camp", XConsts::KAtlasCommon, XConsts::KCampSpriteName[hero->Camp()])
        .Picture("Classes", XConsts::KAtlasCommon, XConsts::KClassesSpriteName[hero->Classes()]);
    Need<ItemStarH>("Stars")->SetStar(hero->Star());
}

}  // namespace ui
