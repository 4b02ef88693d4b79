#pragma once

#include "engine/core/Component.h"

namespace ui {

// One of the armours of the player's own unit, as a card that grows when it is chosen.
class ItemArmor : public engine::Component {
 public:
    void SetData(int32_t armorID, int32_t star, bool isUnlocked);
    void SetIsSelection(bool isSelected);

 private:
    bool _isSelected = false;
};

}  // namespace ui
