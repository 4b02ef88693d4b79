#pragma once

#include "framework/BaseUIForm.h"
#include "ui/widgets/HeroPicker.h"

namespace ui {

// The player chooses the hero to whom his wonder summons lead.
class WonderHeroSelectUI : public framework::BaseUIForm {
 public:
    WonderHeroSelectUI() : BaseUIForm(framework::UIType::PopUp()) {}
    void OnCreate() override;
    void OnOpen() override;

 private:
    void FillCard(engine::Ref<ItemHero> card, player::HeroRef hero);
    void Tap(player::HeroRef hero);
    // His card in the slot.
    engine::Ref<engine::Node> ShowChosen(const player::HeroRef& hero);
    engine::Routine Confirm();

    int32_t _heroID = 0;  // tapped last, whenever that was
    int32_t _shown = 0;   // stands in the slot
};

}  // namespace ui
