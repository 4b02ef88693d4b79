#pragma once

#include "engine/tween/Sequence.h"
#include "framework/BaseUIForm.h"
#include "player/Records.h"
#include "proto/Records.pb.h"
#include "ui/summons/Entrance.h"
#include "ui/summons/ItemHeroSummon.h"
#include "ui/summons/SummonWish.h"

namespace ui {

// The tavern's door opens and new heroes walk in, one after another. Whoever has heroes to show,
// owned or not, opens it:
//     UIManager::instance().Show<HeroSummonRetUI>()->SetData(heroes);
class HeroSummonRetUI : public framework::BaseUIForm {
 public:
    HeroSummonRetUI() : BaseUIForm(framework::UIType::PopUp()) {}
    // wish: the summon that brought them, if any; a button repeats it. loots: what else has come,
    // shown at the end.
    void SetData(player::HeroList heroes, const SummonWish& wish = {},
                 const std::vector<Msg::LootObject>& loots = {});
    // All of several heroes at once.
    void SkipAnimation();

    bool IsReusedWhileOpen() const override { return true; }
    void OnCreate() override;
    void OnOpen() override;
    void OnAnimationDone() override;
    void OnCloseAsked() override;
    void Hiding() override;
    void OnEnable() override;
    void OnDisable() override;

 private:
    void MakeCards();
    void MakeRoom();
    void ShowAgain();
    void SummonAgain();

    void StartAnimation();
    double AddEntrance(double start, const engine::Ref<ItemHeroSummon>& card);
    void ShowAll();
    void Finish();
    void SetUsable(bool usable);

    void Confirm();
    void FlyOut();

    player::HeroList _heroes;
    std::vector<engine::Ref<ItemHeroSummon>> _cards;
    std::vector<Msg::LootObject> _loots;  // of all summons since it was opened
    SummonWish _wish;
    Entrance _entrance{*this};
    engine::Sequence _reveal;
    bool _isRevealed = true, _isCutShort = false;
};

}  // namespace ui
