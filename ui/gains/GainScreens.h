#pragma once

#include "player/Screens.h"

namespace ui {

// Shows what the player has got in a dialog, one thing or many.
class GainScreens : public player::Screens {
 public:
    void ShowGained(const std::vector<Msg::LootObject>& objects) override;
};

}  // namespace ui
