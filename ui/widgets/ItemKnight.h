#pragma once

#include "engine/core/Component.h"

namespace ui {

// The card of a player's own unit.
class ItemKnight : public engine::Component {
 public:
    // staticID: a role unit of the table heroes. Level 0 isn't shown.
    void SetData(int32_t staticID, int32_t level);
    void SetIsFocus(bool focus);
    void SetIsRP(bool shown);
    void SetIsStar(bool shown);
    void SetGrey(bool isGrey);
    void SetIsDead(bool isDead) { SetGrey(isDead); }

    int32_t staticID = 0, level = 0;
};

}  // namespace ui
