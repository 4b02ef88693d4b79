#pragma once

#include "engine/core/Node.h"

namespace ui {

// A buff of the trial: its sign, name, quality, and what it does.
class ItemTrailBuff : public engine::Component {
 public:
    void SetData(int32_t buff);
    // Fills UIForm/TrailBuffSign, which also stands alone.
    static void ShowSign(const engine::Ref<engine::Node>& sign, int32_t buff);
};

}  // namespace ui
