#pragma once

#include <vector>

#include "engine/core/Signal.h"
#include "framework/FormPart.h"
#include "player/AwardState.h"

namespace ui {

// A bar with the chests that open on its way: for stars, for points of quests. Template:
// UIForm/ChestBar.
class ChestBar : public framework::FormPart {
 public:
    struct Chest {
        int32_t needs;
        player::AwardState state;
    };
    // The last chest waits at the bar's end.
    void SetData(int32_t reached, const std::vector<Chest>& chests);
    engine::Ref<engine::Node> ChestAt(int index) const;

    engine::Signal<int> chosen;  // in any state

    void OnCreate() override;
};

}  // namespace ui
