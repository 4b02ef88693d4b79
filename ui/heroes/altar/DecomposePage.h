#pragma once

#include <vector>

#include "engine/core/Routine.h"
#include "framework/FormPart.h"
#include "player/Records.h"

namespace ui {

class HeroPicker;
class ItemHero;

// Heroes whom the player lets go, up to fifteen at a time.
class DecomposePage : public framework::FormPart {
 public:
    void Begin();      // with nobody chosen
    void BeginAnew();  // the same, from the first hero
    void OnCreate() override;

 private:
    void ShowHeroes();
    player::HeroList Decomposable() const;
    void FillCard(engine::Ref<ItemHero> card, player::HeroRef hero);
    void ShowChosen();
    bool IsChosen(const player::HeroRef& hero) const;

    void Tap(player::HeroRef hero);
    void OnSlotClick(int slot);
    void Remove(const player::HeroRef& hero);
    void ChooseQuickly();
    void FlyIn(size_t first);  // those who were chosen last
    void AskToDecompose();
    engine::Routine Decompose();
    void OpenShop();

    player::HeroList _chosen;  // in the order of choosing
    engine::Ref<HeroPicker> _picker;
};

}  // namespace ui
