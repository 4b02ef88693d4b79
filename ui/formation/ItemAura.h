#pragma once

#include "engine/core/Component.h"
#include "player/Records.h"

namespace ui {

// What a camp gives to a team: a line for each number of its heroes. The one that counts is lit.
class ItemAura : public engine::Component {
 public:
    void SetData(int32_t camp, const player::AuraList& records, const player::AuraList& active);

    // A row for each camp, those with an active aura first; below a node with a layout.
    static void ShowAll(const engine::Ref<engine::Node>& rows, const player::AuraList& active);
};

}  // namespace ui
