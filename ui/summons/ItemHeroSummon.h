#pragma once

#include "ui/widgets/ItemHero.h"

namespace ui {

// The card of a hero who has just come.
class ItemHeroSummon : public engine::Component {
 public:
    void SetData(const player::HeroRef& hero);
    const player::HeroRef& HeroData() const { return Need<ItemHero>("Hero")->HeroData(); }
    // Light behind whoever has four stars, and more behind one with five.
    void ShowEffect(bool isShow);
};

}  // namespace ui
