#pragma once

#include "engine/tween/Sequence.h"

namespace player {
class HeroData;
}

namespace ui {

// What a step has made better, a row for each figure that rose and the fighting power last. It
// works with the layout on its node, as wide as that wants its rows.
//
//     <box name="GridPropertys" size="792 700"> <PropertyUps/> <Column gap="10"/> </box>
class PropertyUps : public engine::Component {
 public:
    // withLevel: the level comes first, as for the player's own unit.
    void SetData(const player::HeroData& before, const player::HeroData& after,
                 bool withLevel = false);
    // Rows that there have been so far. Those which show nothing now keep their turn, too.
    int32_t Count() const { return static_cast<int32_t>(Host().ChildCount()); }
    // They come in from the left one after another, from a time of the sequence on.
    void SlideIn(engine::Sequence& timeline, double at, double gap);
};

// A node that fills its parent is away until it slides in from the left, at a time of the sequence.
void SlideInAt(engine::Sequence& timeline, double at, const engine::Ref<engine::Node>& node);

}  // namespace ui
