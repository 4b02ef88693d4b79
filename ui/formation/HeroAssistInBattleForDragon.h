#pragma once

#include "framework/BaseUIForm.h"
#include "player/Records.h"
#include "ui/widgets/ItemHero.h"

namespace ui {

// Chooses the heroes who help against the elder dragon without fighting, and shows what they give.
// The choice is told with RefreHeroAddLocation.
class HeroAssistInBattleForDragon : public framework::BaseUIForm {
 public:
    static constexpr int32_t KHelpers = 3;

    HeroAssistInBattleForDragon() : BaseUIForm(framework::UIType::PopUp()) {}
    void SetData(const player::Formation& battleFormation,
                 const player::Formation& battleAddFormation);
    void OnCreate() override;

    static player::HeroRef WhoIsIn(const player::Formation& helpers, int32_t slot);  // or none

 private:
    player::HeroList Helpers() const;
    bool IsAlike(const player::HeroData& hero) const;  // to somebody who fights or helps
    void MarkCard(engine::Ref<ItemHero> card, player::HeroRef hero);
    void Tap(player::HeroRef hero);
    void TakeOff(int32_t slot);
    void ShowChoice();
    void ShowAuras();
    void Confirm();

    player::Formation _fighters, _helpers;
    player::HeroList _heroes;  // to choose from
};

}  // namespace ui
