#pragma once

#include "engine/core/Component.h"

namespace spare {

// Put on an ItemObject, ItemFragment or ItemEquip: it grows, can be looked at for a moment, flies
// to its destination and is gone.
class LootFlight : public engine::Component {
 public:
    engine::Ref<engine::Node> destination;
    void OnStart() override;
};

}  // namespace spare
