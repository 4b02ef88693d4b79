#pragma once

#include "engine/core/Callback.h"
#include "engine/core/Component.h"

namespace ui {

// A player's portrait in lists.
class ItemRolePortrait : public engine::Component {
 public:
    // portrait: a hero of the table heroes, else the player's own unit. Level 0 is not shown.
    void SetData(int32_t portrait, int32_t level, int32_t showPortrait, int32_t showFrame);
    engine::Callback<> OnItemClicked;

    void OnCreate() override;
};

}  // namespace ui
