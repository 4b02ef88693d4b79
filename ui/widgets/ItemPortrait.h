#pragma once

#include "engine/core/Component.h"

namespace ui {

// A guild's badge.
class ItemPortrait : public engine::Component {
 public:
    void SetPortrait(int32_t badge);
    void SetPortraitBG(bool isChosen);
};

}  // namespace ui
