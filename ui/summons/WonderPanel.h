#pragma once

#include "framework/FormPart.h"

namespace ui {

// Wonder summons: many things, and a hero of the player's choice who is sure to come in the end.
class WonderPanel : public framework::FormPart {
 public:
    void OnCreate() override;

 private:
    void ShowHero();
    void ShowPrices();
};

}  // namespace ui
