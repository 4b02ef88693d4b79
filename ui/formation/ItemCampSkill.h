#pragma once

#include "engine/core/Component.h"

namespace ui {

// What the leader's own skill gains from the heroes of a camp, in three steps.
class ItemCampSkill : public engine::Component {
 public:
    void SetData(int32_t camp, int32_t campLv);  // level 0: nothing

    // A row for each camp, as the formation in use has them; below a node with a layout.
    static void ShowAll(const engine::Ref<engine::Node>& rows);
};

}  // namespace ui
