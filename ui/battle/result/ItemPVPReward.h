#pragma once

#include "engine/core/Component.h"

namespace Msg {
class LootObject;
}

namespace ui {

// One of three cards that lie face down after an arena or ladder fight.
class ItemPVPReward : public engine::Component {
 public:
    void SetInit();  // face down, breathing
    // Turns it. The one that the player has chosen keeps its bright ground.
    void SetData(const Msg::LootObject& object, bool isSelect);
};

}  // namespace ui
