/*
 * Draws progress towards a row of chests and places each chest along the bar by what it needs. One
 * scale, from 0 to the last chest's needs, serves both the fill and the chests. Taps leave through
 * chosen as the chest's index, whatever its state.
 */
#include "ui/widgets/ChestBar.h"

#include <algorithm>

#include "engine/ui/Widget.h"
#include "framework/Fill.h"
#include "framework/FillRows.h"

namespace ui {

using namespace engine;
using framework::Fill;
using player::AwardState;

COMPONENT(ChestBar) {}

void ChestBar::OnCreate() {
    OnRowClick("Chests", "", [this](int index) { chosen.Post(index); });
}

void ChestBar::SetData(int32_t reached, const std::vector<Chest>& chests) {
    // The last chest sets the full length, so the chests must come in ascending order. Without
    // chests it is 0, and share gives 0 instead of dividing by it.
    const int32_t all = chests.empty() ? 0 : chests.back().needs;
    // With the last chest at 60, a count of 30 gives 0.5, and 90 is cut to 1.
    auto share = [all](int32_t count) {
        return all > 0 ? std::clamp(static_cast<float>(count) / static_cast<float>(all), 0.f, 1.f)
                       : 0;
    };
    Fill(this)
        .Text("Reached", std::to_string(reached))
        .Text("All", "/" + std::to_string(all))
        .Bar("Bar", share(reached));
    const float width = Need<Widget>("Chests")->Width();
    framework::FillRows(Need<Node>("Chests"), "UIForm/ChestOfBar", chests,
                        [&](const Ref<Node>& node, const Chest& chest) {
                            Widget::Of(*node)->SetOffset({share(chest.needs) * width, 0});
                            Fill(node)
                                .Text("Needs", std::to_string(chest.needs))
                                .Shown("Light", chest.state == AwardState::Ready)
                                .Shown("Ready", chest.state == AwardState::Ready)
                                .Shown("Closed", chest.state == AwardState::Locked)
                                .Shown("Taken", chest.state == AwardState::Taken);
                        });
}

Ref<Node> ChestBar::ChestAt(int index) const {
    return framework::RowsOf(Need<Node>("Chests")).RowOf(index);
}

}  // namespace ui
