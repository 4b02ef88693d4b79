#pragma once

#include "engine/core/Signal.h"
#include "engine/ui/Toggle.h"
#include "framework/FormPart.h"
#include "ui/widgets/ItemHero.h"

namespace ui {

// Heroes to choose from, all or those of one camp. It works on a node that holds "Filter" with a
// Form/CampFilter, and "Cards" with a RecyclingList, as Form/Picker does:
//
//     <use template="Form/Picker" title="UI_SelectHero_Title">
//       <in path="ObjectBg"><HeroPicker/></in>
//       <in path="Filter"><use template="Form/CampFilter" margin="0"/></in> </use>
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
    // From the first hero of the chosen camp, or of all camps. Before SetHeroes.
    void BeginAnew();
    void Rewind();
    const player::HeroList& Shown() const { return _shown; }  // those of the chosen camp
    // None when he is out of sight.
    engine::Ref<ItemHero> CardOf(const player::HeroRef& hero) const;

    // The card shows the hero and has no marks.
    engine::Signal<engine::Ref<ItemHero>, player::HeroRef> filled;
    engine::Signal<player::HeroRef> tapped;
    engine::Signal<> filtered;  // by the player; before the cards are filled

    void SetCell(engine::Vec2 cell) { _cell = cell; }  // 200 267 unless told otherwise
    // What holds an ItemHero: the card alone unless told otherwise.
    void SetRow(const std::string& row) { _row = row; }
    void OnCreate() override;

 private:
    void FillCard(engine::Ref<engine::Node> card, int index);
    void FollowFilter();
    void Tap(int index);

    player::HeroList _heroes, _shown;
    std::vector<engine::Ref<engine::Toggle>> _camps;
    int _camp = 0;  // 0: all
    std::string _row = "UIForm/ItemHero";
    engine::Vec2 _cell{200, 267};
};

}  // namespace ui
