#pragma once

#include "engine/core/Signal.h"
#include "framework/FormPart.h"
#include "ui/widgets/ItemHero.h"

namespace ui {

// Heroes to choose from, all or those of one camp. It works on a node that holds "Filter" (with
// Form/CampFilter) and "Cards" (a RecyclingList of UIForm/ItemHero), as Form/Picker does.
//
//     _picker = Need<HeroPicker>("ObjectBg");
//     _picker->filled.Add(this, &DispatchUI::FillCard);       // FillCard(Ref<ItemHero>, HeroRef)
//     _picker->tapped.Add(this, &DispatchUI::Choose);         // Choose(HeroRef)
//     _picker->SetHeroes(player.heroes->SortedHeroList());
class HeroPicker : public framework::FormPart {
 public:
    // In this order.
    void SetHeroes(player::HeroList heroes);
    // The marks on the cards have changed.
    void Refresh();

    // The card shows the hero and has no marks.
    engine::Signal<engine::Ref<ItemHero>, player::HeroRef> filled;
    engine::Signal<player::HeroRef> tapped;

    void OnCreate() override;

 private:
    void FillCard(engine::Ref<engine::Node> card, int index);
    void ChooseCamp(int camp);
    void Tap(int index);

    player::HeroList _heroes, _shown;
    int _camp = 0;
};

}  // namespace ui
