#pragma once

#include "framework/FormPart.h"

namespace ui {

// The player's units in a fight, a card for each.
class Fighters : public framework::FormPart {
 public:
    void OnCreate() override { Draw(&Fighters::ShowFighters); }
    void OnEnable() override { Redraw(); }

 private:
    void ShowFighters();
};

}  // namespace ui
