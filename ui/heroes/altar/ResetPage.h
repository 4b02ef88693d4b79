#pragma once

#include "engine/core/Routine.h"
#include "framework/FormPart.h"
#include "player/Records.h"

namespace ui {

class HeroPicker;
class ItemHero;

// A hero who begins anew: he keeps his stars, and all that went into him comes back.
class ResetPage : public framework::FormPart {
 public:
    void Begin();  // with nobody chosen, and all camps
    void OnCreate() override;

 private:
    void ShowHeroes();
    void FillCard(engine::Ref<ItemHero> card, player::HeroRef hero);
    void ShowReturns();
    void Choose(player::HeroRef hero);
    void ChooseNobody();
    engine::Routine Reset();

    player::HeroRef _chosen;
    engine::Ref<HeroPicker> _picker;
};

}  // namespace ui
