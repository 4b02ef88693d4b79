#pragma once

#include "ui/gains/GainUI.h"

namespace ui {

// One thing that the player has got.
class GainObjectOneUI : public GainUI {
 public:
    void SetData(const Msg::LootObject& obj);

 protected:
    void FlyOut() override;
};

}  // namespace ui
