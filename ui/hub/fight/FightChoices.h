#pragma once

#include "framework/FormPart.h"

namespace ui {

// How the player wants a fight to go: how fast, with skills that come by themselves, or over at
// once.
class FightChoices : public framework::FormPart {
 public:
    void OnCreate() override;
    void OnEnable() override;
    void OnUpdate() override;

 private:
    void ShowChoices();
    void ToggleAuto();
    void ChangeSpeed();
};

}  // namespace ui
