#pragma once

#include <optional>

#include "framework/FormPart.h"
#include "ui/hub/fight/SkillEnergy.h"

namespace ui {

// The player's own skill, which his leader throws from here: with each tap, or for as long as the
// button is held.
class SkillButton : public framework::FormPart {
 public:
    SkillButton();

    void OnCreate() override;
    void OnUpdate() override;

 private:
    void Tap();
    void Throw(SkillEnergy::Skill skill);
    void Sink();
    void HoldOn();
    void ShowSkill();
    void ShowEnergy();
    void OnFightStateChange();

    const bool _isUltimate;
    SkillEnergy _energy;
    std::optional<double> _passedUntil;  // real time
    float _heldFor = 0;
    bool _wasFull = false, _wasLocked = false;
};

}  // namespace ui
