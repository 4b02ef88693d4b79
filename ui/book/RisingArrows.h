#pragma once

#include "engine/tween/Sequence.h"

namespace ui {

// The arrows below this node rise one after the other, again and again, as long as it is shown.
class RisingArrows : public engine::Component {
 public:
    void OnEnable() override;
    void OnDisable() override;

 private:
    engine::Sequence _rise;
    bool _hasBegun = false;
};

}  // namespace ui
