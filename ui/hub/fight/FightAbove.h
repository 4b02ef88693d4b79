#pragma once

#include "framework/FormPart.h"

namespace ui {

// What stands above a fight: its time, and whatever else its mode has.
class FightAbove : public framework::FormPart {
 public:
    void OnCreate() override;
    void OnEnable() override;
    void OnUpdate() override;

 private:
    void ShowControls();

    int _secondsLeft = -1;
};

}  // namespace ui
