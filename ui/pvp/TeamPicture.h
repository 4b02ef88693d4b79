#pragma once

#include <cstdint>

#include "engine/core/Component.h"

namespace ui {

// One of the player's teams as living figures, side by side in the boxes below this node.
class TeamPicture : public engine::Component {
 public:
    void SetData(int32_t formation);
};

}  // namespace ui
