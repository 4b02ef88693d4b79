#pragma once

#include "battle/Units.h"
#include "engine/tween/Tween.h"
#include "framework/FormPart.h"

namespace ui {

// One of the player's units in a fight, with its health and energy. It rises when its skill is
// ready, and a tap casts it.
class ItemBattlePortraitNew : public framework::FormPart {
 public:
    void SetData(battle::Hero& hero);
    bool IsReady() const { return _isRaised; }  // his skill is

    void OnCreate() override;
    void OnUpdate() override;

 private:
    void ShowUnit();
    void ShowBars();
    void Rise();
    void Sink();
    void SetFallen(bool isFallen);
    void Cast();
    void Burst();

    engine::Ref<battle::Hero> _hero;
    engine::Tween _move;
    bool _isRaised = false, _isFallen = false;
};

}  // namespace ui
