/*
 * Puts a hero on a card and lights it by his stars, which ShowEffect reads back from the inner
 * ItemHero; SetData therefore has to come first.
 */
#include "ui/summons/ItemHeroSummon.h"

#include "framework/Fill.h"
#include "player/units/HeroData.h"

namespace ui {

COMPONENT(ItemHeroSummon) {}

void ItemHeroSummon::SetData(const player::HeroRef& hero) {
    Need<ItemHero>("Hero")->SetData(hero, true);
    ShowEffect(false);
}

void ItemHeroSummon::ShowEffect(bool isShow) {
    // Zero stars stand for no effect, so one pass of Fill can also hide all three.
    const int32_t star = isShow ? HeroData()->Star() : 0;
    framework::Fill(this)
        .Shown("Light5Star", star > 4)
        .Shown("Bg5Star", star > 4)
        .Shown("Bg4Star", star == 4);
}

}  // namespace ui
