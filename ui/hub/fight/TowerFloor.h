#pragma once

#include "engine/tween/Sequence.h"
#include "framework/FormPart.h"

namespace ui {

// Tells on which floor of the tower the player arrives, and then fights.
class TowerFloor : public framework::FormPart {
 public:
    void OnEnable() override;

 private:
    engine::Sequence _way;
};

}  // namespace ui
