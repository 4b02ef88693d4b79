#pragma once

#include "engine/core/Component.h"

namespace ui {

// Who did how much in a fight: the card of a hero or role unit, and a number.
class ItemHeroDamage : public engine::Component {
 public:
    void SetData(int32_t staticID, int64_t damage, bool isdead);
};

}  // namespace ui
