#pragma once

#include "engine/tween/Sequence.h"

namespace ui {

// Tells for two seconds that the fighting power has grown, and by how much.
class PowerRise : public engine::Component {
 public:
    // Nothing is shown unless it has grown. A second time ends the first.
    void Show(int32_t before, int32_t now);
    void Hide();

    void OnCreate() override { Hide(); }

 private:
    void Count(double gain);

    engine::Sequence _showing;
};

}  // namespace ui
