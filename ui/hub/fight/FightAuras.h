#pragma once

#include "framework/FormPart.h"

namespace ui {

// The auras of both sides; a tap tells more.
class FightAuras : public framework::FormPart {
 public:
    void OnCreate() override;
    void OnEnable() override { Redraw(); }

 private:
    void ShowAuras();
    void TellOwn();
    void TellFoes();
};

}  // namespace ui
