#pragma once

#include "engine/tween/Sequence.h"
#include "framework/FormPart.h"
#include "player/Records.h"

namespace Config {
class heroes_Record;
}

namespace spare {

// A hero's card in a fight whose turns are his alone: as he strikes, his picture flares up, and
// then the card swings round.
class ItemBattlePortrait : public framework::FormPart {
 public:
    engine::Callback<ItemBattlePortrait*> OnItemClicked;

    void SetData(const player::HeroRef& hd, int32_t curHP, int32_t curPower);
    void SetIsDead(bool isDead);
    void SetFocus(bool isFocus);
    void SetHeroFloor(bool IsAttack);
    void SetMoveObj();  // a step forward, and back
    void SetMoveObjReturn();
    void AttackState();
    void Recover(float seconds);  // shines for so long

    void OnCreate() override;

 private:
    void ShowHero(const Config::heroes_Record& record);
    void SetIsCombat(bool isCombat);
    void FlareUp();
    void EndAttack();
    void SwingRound();

    player::HeroRef _hd;
    engine::Sequence _attack, _swing;
};

}  // namespace spare
