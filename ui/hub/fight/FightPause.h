#pragma once

#include "battle/FightManager.h"
#include "engine/tween/Tween.h"
#include "framework/FormPart.h"

namespace ui {

// Halts the fight, and asks whether to go on or to leave it.
class FightPause : public framework::FormPart {
 public:
    void OnCreate() override;
    void OnEnable() override;
    void OnUpdate() override;
    void OnDisable() override;

 private:
    void Pause();
    void Resume();
    void Quit();
    void Unroll(bool isPaused);

    engine::Ref<battle::FightManager> _fight;  // gone before the screen when the game ends
    engine::Tween _unrolling;
};

}  // namespace ui
